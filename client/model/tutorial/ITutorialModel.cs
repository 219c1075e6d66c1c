using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Model.Tutorial;

public delegate void TutorialStageChangedDelegate(TutorialEnum tutorial, TutorialStage? stage);

public delegate void TutorialExitDelegate(TutorialEnum tutorial);

/// <summary>Starts and stops the tutorials, and reports which features the story has unlocked.</summary>
public interface ITutorialModel
{
    /// <summary>Raised when a tutorial shows a stage. The stage is null if the tutorial was hidden or has ended.</summary>
    event TutorialStageChangedDelegate OnStageChanged;

    event TutorialStageChangedDelegate OnStageStarted;
    event TutorialExitDelegate OnTutorialPaused;
    event TutorialExitDelegate OnTutorialEnded;
    event Action OnInfosSetted;
    event Action OpenDailyQuestsTab;

    /// <summary>Raised when another player has logged in or the player's data were deleted.</summary>
    event Action OnCleared;

    IReadOnlyModelItem<TutorialFtue> TutorialFtue { get; }
    IReadOnlyModelItem<bool> IsCanShowAutoSkillButton { get; }
    IReadOnlyModelItem<bool> IsCanShowDailyQuestsButton { get; }
    IReadOnlyModelItem<bool> IsCanShowDailyQuestsTalismanButton { get; }
    IReadOnlyModelItem<bool> IsCanShowDailyQuestsArenaButton { get; }
    IReadOnlyModelItem<bool> IsCanShowDailyQuestsCraftButton { get; }
    bool IsNeedCombat2 { get; }
    bool IsNeedCombat3 { get; }
    bool IsAutoBattleEnabled { get; }
    bool IsCanShowHardForAds { get; }
    bool IsBattleAnalyzerAvailable { get; }
    bool IsRateUsWindowAvailable { get; }
    bool IsMapTutorial3 { get; }

    bool IsTutorialEnded(TutorialGroupEnum group);
    bool TutorialAvailable(TutorialEnum tutorial);

    /// <summary>Shows the tutorial in the next tick, after all tutorials with a stop request have been hidden.</summary>
    void Start(TutorialEnum tutorial);

    void Stop(TutorialEnum tutorial);
    void SetNextStage(TutorialEnum tutorial, int count);
    void SetStage(TutorialEnum tutorial, int stageIndex);

    /// <summary>
    /// Returns the number under which the current stage is saved, not its index. Returns 0 if the tutorial has no current stage.
    /// </summary>
    int GetStageActiveIndex(TutorialEnum tutorial);

    void SendInfo(OverlayInfo info);
    void ResetInfo();
}

/// <summary>The methods of the tutorials that the client session calls.</summary>
public interface ITutorialModelInternal
{
    void SetInfos(IEnumerable<TutorialInfo> infos, IEnumerable<TutorialGroupEnum> completedGroups);
    void SetFtueTutorial(TutorialFtue value);
    void UpdateQuests(IQuestStages questStages, bool fromInit);

    /// <summary>
    /// Locks the features again that the story has unlocked. Called when another player logs in or the player's data were deleted.
    /// </summary>
    void Clear();
}

/// <summary>The tutorial overlay. It covers most screens, but not dialogues, rewards and messages.</summary>
public interface ITutorialOverlayModel
{
    IReadOnlyModelItemList<IOverlayArea> Areas { get; }
    IReadOnlyModelItem<string?> IconID { get; }
    IReadOnlyModelItem<string?> MessageKey { get; }
    IReadOnlyModelItem<float> MessagePosition { get; }
    IReadOnlyModelItem<bool> RaycastTarget { get; }
    IReadOnlyModelItem<bool> ContinuesOnAnyTap { get; }
    IReadOnlyModelItem<TutorialFtue> TutorialFtue { get; }

    /// <summary>
    /// The action that moves the tutorial's message to a vertical position, from 0 at the bottom of the screen to 1 at the top. It runs for
    /// each new overlay, even if the position stays the same.
    /// </summary>
    Action<float>? OnMessagePositionChanged { get; set; }

    void AreaOnClick(IOverlayArea area);
    void AreaOnHoldStart(IHoldOverlayArea area);
    void AreaOnHoldRelease(IHoldOverlayArea area);
    void OnClick();
}
