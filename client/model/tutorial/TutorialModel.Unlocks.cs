/*
 * Translates quest progress into flags that tell the rest of the game which features are
 * available. UpdateQuests looks up the quest and stage of each milestone and may receive an update
 * that covers only some quests. Some values are observable items, while the others are plain
 * properties that callers must read again after a change. Clear resets the story flags and then
 * notifies listeners.
 */
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Model.Tutorial;

// This part unlocks features when the player reaches the milestones of the story.
public sealed partial class TutorialModel
{
    private readonly ModelItem<bool> isCanShowAutoSkillButton = new(false);
    private readonly ModelItem<bool> isCanShowDailyQuestsButton = new(false);
    private readonly ModelItem<bool> isCanShowDailyQuestsCraftButton = new(false);
    private readonly ModelItem<bool> isCanShowDailyQuestsArenaButton = new(false);
    /// <summary>
    /// Set by Tick from the completed tutorial groups, not by quest updates.
    /// </summary>
    private readonly ModelItem<bool> isCanShowDailyQuestsTalismanButton = new(false);
    /// <summary>
    /// Backs three features that unlock together, so changing its milestone moves all three.
    /// </summary>
    private bool isTownOpened;

    public event Action? OpenDailyQuestsTab;

    public event Action? OnCleared;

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
        // A milestone missing from the update yields null and keeps the old value. If the quest is
        // present but its stage is incomplete, the flag becomes false, even if it was true before.
        IsNeedCombat2 = Reached(Milestone.SecondCombat) ?? IsNeedCombat2;
        IsNeedCombat3 = Reached(Milestone.ThirdCombat) ?? IsNeedCombat3;
        isCanShowAutoSkillButton.Set(IsNeedCombat3);
        isTownOpened = Reached(Milestone.TownOpened) ?? isTownOpened;
        IsMapTutorial3 = Reached(Milestone.ThirdMap) ?? IsMapTutorial3;

        // Null and false both skip the block, so quest updates only ever switch the daily quest
        // buttons on.
        if (Reached(Milestone.DailyQuestsOpened) == true)
        {
            isCanShowDailyQuestsButton.Set(true);
            // The initial load unlocks the button without opening the tab. Later updates raise the
            // event each time they report the milestone as reached.
            if (!fromInit) OpenDailyQuestsTab?.Invoke();
        }

        if (Reached(Milestone.ThirdCombat) == true) isCanShowDailyQuestsCraftButton.Set(true);
        if (Reached(Milestone.ArenaOpened) == true) isCanShowDailyQuestsArenaButton.Set(true);

        // Returns whether the player has reached the milestone, or null if the update does not contain its quest.
        bool? Reached(Milestone milestone)
        {
            (int quest, int stage) = Milestones.StageOf(milestone);
            return questStages.HasStage(quest) ? questStages.HasStageComplete(quest, stage) : null;
        }
    }

    public void Clear()
    {
        IsNeedCombat2 = IsNeedCombat3 = IsMapTutorial3 = isTownOpened = false;
        isCanShowAutoSkillButton.Set(false);
        isCanShowDailyQuestsButton.Set(false);
        isCanShowDailyQuestsCraftButton.Set(false);
        isCanShowDailyQuestsArenaButton.Set(false);
        // Raised last, so that listeners already see the reset flags.
        OnCleared?.Invoke();
    }
}
