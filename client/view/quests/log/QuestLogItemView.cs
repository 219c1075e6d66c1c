using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Quests.QuestLog;

/// <summary>A quest in the quest log, with its current task and its reward.</summary>
public sealed class QuestLogItemView : BaseBindableBehaviour
{
    private AdvancedButton starButton = null!;
    private TextLabel titleText = null!;
    private TextLabel task = null!;
    private TextLabel description = null!;
    private SceneObject rewards = null!;
    private CellContentView cellContent = null!;
    private CommonNewNotificationView newQuestNotification = null!;

    public void Initialize(IQuestLogItemViewModel quest, Action<int> follow, Action onMoved)
    {
        BindText(titleText, quest.TitleKey);
        BindLocalized(ShowTask, quest.DescriptionKey);
        BindWithoutArgument(quest.LocationKey, onMoved, invokeOnStart: false);
        Bind(quest.Reward, ShowRewards);

        newQuestNotification.Initialize(quest.QuestNewNotification);
        Owner.GetOrAdd<AdvancedButton>().Setup(Follow, SoundManager);
        starButton.Setup(Follow, SoundManager);

        void ShowTask()
        {
            task.Text = Localization.GetText($"{quest.DescriptionKey.Value}_shortdesc");
            description.Text = Localization.GetText($"{quest.DescriptionKey.Value}_longdesc");
        }

        void Follow()
        {
            follow(quest.ID);
            quest.DisableNotification();
        }
    }

    public void SetFavorite(bool value) => Get<Button>()!.IsChosen = starButton.Button.IsChosen = value;

    private void ShowRewards(List<ICellContentBaseViewModel> promised)
    {
        rewards.SetActive(promised.Count > 0);
        cellContent.ShowOnly(promised);
    }
}
