using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Model.Tutorial;

// What the milestones of the story unlock.
public sealed partial class TutorialModel
{
    private static readonly Milestone SecondCombat = new(Quest: 995, Stage: 20);
    private static readonly Milestone ThirdCombat = new(Quest: 821, Stage: 350);
    private static readonly Milestone TownOpened = new(Quest: 1691, Stage: 190);
    private static readonly Milestone ThirdMap = new(Quest: 1484, Stage: 60);
    private static readonly Milestone DailyQuestsOpened = new(Quest: 655, Stage: 260);
    private static readonly Milestone ArenaOpened = new(Quest: 2822, Stage: 1000);

    private readonly ModelItem<bool> isCanShowAutoSkillButton = new(false);
    private readonly ModelItem<bool> isCanShowDailyQuestsButton = new(false);
    private readonly ModelItem<bool> isCanShowDailyQuestsCraftButton = new(false);
    private readonly ModelItem<bool> isCanShowDailyQuestsArenaButton = new(false);
    private readonly ModelItem<bool> isCanShowDailyQuestsTalismanButton = new(false);
    private bool isTownOpened;

    public event Action? OpenDailyQuestsTab;

    public IReadOnlyModelItem<bool> IsCanShowAutoSkillButton => isCanShowAutoSkillButton;

    public IReadOnlyModelItem<bool> IsCanShowDailyQuestsButton => isCanShowDailyQuestsButton;

    public IReadOnlyModelItem<bool> IsCanShowDailyQuestsCraftButton => isCanShowDailyQuestsCraftButton;

    public IReadOnlyModelItem<bool> IsCanShowDailyQuestsArenaButton => isCanShowDailyQuestsArenaButton;

    public IReadOnlyModelItem<bool> IsCanShowDailyQuestsTalismanButton => isCanShowDailyQuestsTalismanButton;

    public bool IsNeedCombat2 { get; private set; }

    public bool IsNeedCombat3 { get; private set; }

    public bool IsMapTutorial3 { get; private set; }

    public bool IsAutoBattleEnabled => IsNeedCombat3;

    public bool IsCanShowHardForAds => isTownOpened;

    public bool IsBattleAnalyzerAvailable => isTownOpened;

    public bool IsRateUsWindowAvailable => isTownOpened;

    public void UpdateQuests(IQuestStages questStages, bool fromInit)
    {
        IsNeedCombat2 = Reached(SecondCombat) ?? IsNeedCombat2;
        IsNeedCombat3 = Reached(ThirdCombat) ?? IsNeedCombat3;
        isCanShowAutoSkillButton.Set(IsNeedCombat3);
        isTownOpened = Reached(TownOpened) ?? isTownOpened;
        IsMapTutorial3 = Reached(ThirdMap) ?? IsMapTutorial3;

        if (Reached(DailyQuestsOpened) == true)
        {
            isCanShowDailyQuestsButton.Set(true);
            if (!fromInit) OpenDailyQuestsTab?.Invoke();
        }

        if (Reached(ThirdCombat) == true) isCanShowDailyQuestsCraftButton.Set(true);
        if (Reached(ArenaOpened) == true) isCanShowDailyQuestsArenaButton.Set(true);

        // None when the update does not tell of the quest.
        bool? Reached(Milestone milestone) =>
            questStages.HasStage(milestone.Quest) ? questStages.HasStageComplete(milestone.Quest, milestone.Stage) : null;
    }

    public void Clear()
    {
        IsNeedCombat2 = IsNeedCombat3 = IsMapTutorial3 = isTownOpened = false;
        isCanShowAutoSkillButton.Set(false);
        isCanShowDailyQuestsButton.Set(false);
        isCanShowDailyQuestsCraftButton.Set(false);
        isCanShowDailyQuestsArenaButton.Set(false);
    }

    private readonly record struct Milestone(int Quest, int Stage);
}
