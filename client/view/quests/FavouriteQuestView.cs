using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View;

/// <summary>
/// Shows a quest and its next step: in town the followed quest, on the map one that continues in this location. A click opens the quest
/// log.
/// </summary>
public sealed class FavouriteQuestView : BaseBindableBehaviour
{
    private TextLabel questName = null!;
    private TextLabel questDescription = null!;
    private AdvancedButton questLogButton = null!;

    [SetByCode]
    private IFavouriteQuestViewModel viewModel = null!;

    [SetByCode]
    private ICombinedActivitiesWindowViewModel log = null!;

    /// <summary>The panel with the quest. A click on it opens the quest log. It is inactive while there is no quest to show.</summary>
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
            // Select the tab of the quest log, because the window opens with the tab that was visible last.
            log.ChangeTab(CombinedActivitiesEnum.Log);
            openLog();
        }
    }

    /// <summary>Binds the texts of the displayed quest. Their keys change as the quest continues.</summary>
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
