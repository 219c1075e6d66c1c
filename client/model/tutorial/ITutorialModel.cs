using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Model.Tutorial;

public delegate void TutorialStageChangedDelegate(TutorialEnum tutorial, TutorialStage? stage);

public delegate void TutorialExitDelegate(TutorialEnum tutorial);

/// <summary>The tutorials as the screens drive them, and what the story has unlocked.</summary>
public interface ITutorialModel
{
    /// <summary>Raised with no stage when a tutorial is hidden or over.</summary>
    event TutorialStageChangedDelegate OnStageChanged;

    event TutorialStageChangedDelegate OnStageStarted;
    event TutorialExitDelegate OnTutorialPaused;
    event TutorialExitDelegate OnTutorialEnded;
    event Action OnInfosSetted;
    event Action OpenDailyQuestsTab;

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

    /// <summary>Shows the tutorial at the next tick, after all stops.</summary>
    void Start(TutorialEnum tutorial);

    void Stop(TutorialEnum tutorial);
    void SetNextStage(TutorialEnum tutorial, int count);
    void SetStage(TutorialEnum tutorial, int stageIndex);

    /// <summary>The number of the current stage, not its place in the list; 0 when there is none.</summary>
    int GetStageActiveIndex(TutorialEnum tutorial);

    void SendInfo(OverlayInfo info);
    void ResetInfo();
}

/// <summary>The tutorials as the session writes them.</summary>
public interface ITutorialModelInternal
{
    void SetInfos(IEnumerable<TutorialInfo> infos, IEnumerable<TutorialGroupEnum> completedGroups);
    void SetFtueTutorial(TutorialFtue value);
    void UpdateQuests(IQuestStages questStages, bool fromInit);

    /// <summary>Locks again what the story had unlocked, when another player logs in.</summary>
    void Clear();
}

/// <summary>The one overlay that lies over every screen.</summary>
public interface ITutorialOverlayModel
{
    IReadOnlyModelItemList<IOverlayArea> Areas { get; }
    IReadOnlyModelItem<string?> IconID { get; }
    IReadOnlyModelItem<string?> MessageKey { get; }
    IReadOnlyModelItem<float> MessagePosition { get; }
    IReadOnlyModelItem<bool> RaycastTarget { get; }
    IReadOnlyModelItem<bool> GoesOnAnywhere { get; }
    IReadOnlyModelItem<TutorialFtue> TutorialFtue { get; }

    /// <summary>Runs for every overlay that is sent, also when the position is the same.</summary>
    Action<float>? OnMessagePositionChanged { get; set; }

    void AreaOnClick(IOverlayArea area);
    void AreaOnHoldStart(IHoldOverlayArea area);
    void AreaOnHoldRelease(IHoldOverlayArea area);
    void OnClick();
}
