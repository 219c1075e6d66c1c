using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost;

/// <summary>The main screen of the outpost. It opens the notice board and the list of people.</summary>
public sealed class AvanpostView : DefaultAnimatedView
{
    private TextLabel header = null!;
    private TextLabel jobsBoard = null!;
    private TextLabel peoples = null!;
    private TextLabel clans = null!;
    private TextLabel coomingSoon = null!;
    private ButtonInfo close = null!;
    private AdvancedButton toMissionsAdvancedButton = null!;
    private AdvancedButton toNpcAdvancedButton = null!;
    private CommonNewNotificationView missionsCommonNewNotificationView = null!;
    private CommonNewNotificationView npcCommonNotificationVew = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IAvanpostViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(header, "avanpost_entry_label_main");
        BindText(jobsBoard, "avanpost_entry_label_jobsboard");
        BindText(peoples, "avanpost_entry_label_npc");
        BindText(clans, "avanpost_entry_label_clans");
        BindText(coomingSoon, "avanpost_entry_label_coming_soon");
        BindButton(close, "general_button_back", viewModel.BackButtonPressed);
        toMissionsAdvancedButton.Setup(viewModel.ToMissions, SoundManager);
        toNpcAdvancedButton.Setup(viewModel.ToNpc, SoundManager);
        missionsCommonNewNotificationView.Initialize(viewModel.MissionsNewNotification);
        npcCommonNotificationVew.Initialize(viewModel.NpcNewNotification);
    }
}
