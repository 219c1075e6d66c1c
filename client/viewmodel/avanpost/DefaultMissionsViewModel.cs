using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IDefaultMissionsViewModel
{
    IReadOnlyModelItem<int> MissionsLimitUsed { get; }
    IReadOnlyModelItem<int> MissionsLimitMax { get; }

    /// <summary>In local time.</summary>
    DateTime ResetLimitIn { get; }

    /// <summary>The countdown to <see cref="ResetLimitIn"/> has run out.</summary>
    void RefreshResetInTimer();
}

/// <summary>The day's count of missions, which both lists show.</summary>
public sealed class DefaultMissionsViewModel(IAvanpostModel avanpost) : IDefaultMissionsViewModel
{
    public IReadOnlyModelItem<int> MissionsLimitUsed => avanpost.MissionsLimitUsed;

    public IReadOnlyModelItem<int> MissionsLimitMax => avanpost.MissionsLimitMax;

    public DateTime ResetLimitIn => avanpost.ResetLimitIn;

    public void RefreshResetInTimer() => avanpost.RefreshResetInTimer();
}
