using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Shows how many missions the player has taken today and when this limit is reset.</summary>
public sealed class MissionsDefaultView : BaseBindableBehaviour
{
    private TextLabel dayLimit = null!;
    private TextLabel resetDayLimit = null!;

    private IDefaultMissionsViewModel missions = null!;

    [Inject]
    public void Initialize(IDefaultMissionsViewModel viewModel)
    {
        missions = viewModel;
        BindLocalized(UpdateDayLimit, viewModel.MissionsLimitUsed, viewModel.MissionsLimitMax);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsActiveInCanvas) return;

        TimeSpan left = missions.ResetLimitIn - Time.LocalNow;
        if (left < TimeSpan.Zero) missions.RefreshResetInTimer();

        // Round the reset time to the nearest minute. It is calculated from the remaining time at login, so it may differ slightly from the
        // full minute.
        string words = Localization.GetText("jobsboard_mission_limit_reset", $"{missions.ResetLimitIn.AddSeconds(30):t}");
        resetDayLimit.Text = $"{words} {$@"{left.AtLeastZero():hh\:mm\:ss}".Color(UIColors.White)}";
    }

    private void UpdateDayLimit() => dayLimit.Text = Localization.GetText("jobsboard_mission_limit_limit")
        + $" {missions.MissionsLimitUsed.Value}/{missions.MissionsLimitMax.Value}".Color(UIColors.White);
}
