using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View;

/// <summary>The quest that the player follows and its next step. A tap opens the log.</summary>
public sealed class FavouriteQuestView : BaseBindableBehaviour
{
    private TextLabel questName = null!;
    private TextLabel questDescription = null!;
    private AdvancedButton questLogButton = null!;

    [SetByCode]
    private IFavouriteQuestViewModel viewModel = null!;

    [SetByCode]
    private ICombinedActivitiesWindowViewModel log = null!;

    /// <summary>The whole panel, which is inactive while no quest is followed.</summary>
    public AdvancedButton QuestLogButton => questLogButton;

    [Inject]
    public void Initialize(ICombinedActivitiesWindowViewModel log) => this.log = log;

    public void Initialize(IFavouriteQuestViewModel favourite, Action openLog)
    {
        viewModel = favourite;
        questLogButton.Setup(Press, SoundManager);
        Follow();

        void Press()
        {
            // The log opens where it was left, and that may have been the daily work.
            log.ChangeTab(CombinedActivitiesEnum.Log);
            openLog();
        }
    }

    /// <summary>Binds anew for each favourite, whose keys change as the quest goes on.</summary>
    private void Follow()
    {
        Unbind();
        BindWithoutArgument(viewModel.FavoriteQuest, Follow, invokeOnStart: false);

        IQuestLogItemViewModel? quest = viewModel.FavoriteQuest.Value;
        questLogButton.ObjectActive(quest is not null);
        if (quest is null) return;

        Show(quest);
        BindLocalized(() => Show(quest), quest.TitleKey, quest.DescriptionKey);
    }

    private void Show(IQuestLogItemViewModel quest)
    {
        questName.Text = Localization.GetText(quest.TitleKey.Value);
        questDescription.Text = Localization.GetText($"{quest.DescriptionKey.Value}_shortdesc");
    }
}
