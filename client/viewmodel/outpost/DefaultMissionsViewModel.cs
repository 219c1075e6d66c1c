using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IDefaultMissionsViewModel
{
    IReadOnlyModelItem<int> MissionsLimitUsed { get; }
    IReadOnlyModelItem<int> MissionsLimitMax { get; }

    /// <summary>The time when the number of accepted missions is reset, in local time.</summary>
    DateTime ResetLimitIn { get; }

    /// <summary>
    /// Resets the number of accepted missions, and sets <see cref="ResetLimitIn"/> to the next reset. The view calls this method when its
    /// countdown ends.
    /// </summary>
    void RefreshResetInTimer();
}

/// <summary>Shows how many missions the player has accepted today. Both mission lists contain this number.</summary>
public sealed class DefaultMissionsViewModel(IAvanpostModel avanpost) : IDefaultMissionsViewModel
{
    public IReadOnlyModelItem<int> MissionsLimitUsed => avanpost.MissionsLimitUsed;

    public IReadOnlyModelItem<int> MissionsLimitMax => avanpost.MissionsLimitMax;

    public DateTime ResetLimitIn => avanpost.ResetLimitIn;

    public void RefreshResetInTimer() => avanpost.RefreshResetInTimer();
}
