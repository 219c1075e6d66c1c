using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Map;

// This part starts the battles on the map in two steps: the client first reports an encounter, so that the server selects the opponent, and
// then requests the battle.
public sealed partial class MapModel
{
    private IBattleAnalyzerModel battleAnalyzer = null!;
    private ITutorialModel tutorial = null!;
    private IConnectionExceptionHolder exceptionHolder = null!;

    public bool QuestFightRequested { get; private set; }

    /// <summary>
    /// Sets the models that the map needs. The battle analyzer and the map need each other, so their constructors cannot both request the
    /// other object.
    /// </summary>
    [Inject]
    public void Initialize(
        IQuestManager quests, IBattleAnalyzerModel analyzer, ITutorialModel tutorials, IConnectionExceptionHolder failures)
    {
        questManager = quests;
        battleAnalyzer = analyzer;
        tutorial = tutorials;
        exceptionHolder = failures;
    }

    public void StartFight()
    {
        windows.Event(MapState.ToBattle);
        RequestBattle();
    }

    public void StartQuestFight()
    {
        if (currentLocation.Value is null) return;

        QuestFightRequested = true;
        Interrupt();
        client.Session.StartQuestFight();

        // After a login, or while the previous battle is still on the screen, the battle starts only when the map is shown.
        if (windows.CurrentState is OnMapState or InmapQuestDalogueState) StartFight();
    }

    public void OnBattleLoaded() => QuestFightRequested = false;

    public Task GenerateBattleOnMapData() => client.Session.InitializeBattleOnMapData();

    private void MeetMonster(MonsterChipData monster)
    {
        Interrupt();
        client.Session.StartFight();
        InteractionFX?.Invoke(MapAnimationType.Enemy, monster.Position);
        if (tutorial.IsBattleAnalyzerAvailable)
        {
            battleAnalyzer.Analyze(false);
            windows.Event(MapState.ToBattleAnalyzerWithAnimation);
        }
        else
        {
            windows.Event(MapState.ToBattleWithAnimation);
            RequestBattle();
        }

        SwitchEngineOff(AllSounds.Play.Car.ExpeditionAmbush);
    }

    private void RequestBattle() =>
        GenerateBattleOnMapData().ContinueWithCallbacks(onFinish: null, failure => exceptionHolder.LoseConnection(failure, places));
}
