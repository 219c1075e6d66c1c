using System.Collections.Concurrent;
using System.Diagnostics;
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.View.Downtown;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Map;
using Cinderlot.Autoplay;
using Cinderlot.Engine;
using Cinderlot.Engine.Platform;
using Tarnel.Logging;

namespace Cinderlot.App;

/// <summary>Plays the first minutes of a new player, from the sign-in until the player has hired a hero in town.</summary>
/// <remarks>
/// Uses only what is visible on the screen. On the way, the player drives, fights and collects loot, and the game restarts several times.
/// The check fails if the client or the backend logs an error.
/// </remarks>
internal sealed class TownCheck : ILoggingHandler
{
    /// <summary>How much faster than real time the client runs. The backend runs at normal speed.</summary>
    private const float Haste = 5;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private readonly ConcurrentQueue<string> faults = [];
    private readonly Queue<Func<bool>> breaks;
    private Hand hand = null!; // belongs to the current start of the game
    private Habits habits = null!;
    private int? heroesAtFirst;
    private bool hasPaid;
    private bool isDone;

    private TownCheck() => breaks = new([IsSpokenTo, IsFighting, () => habits.Window is ILootSyncState]);

    private int HeroCount => hand.Get<IHeroesContainer>().AllHeroes.Count();

    private bool HasHired => HeroCount > heroesAtFirst;

    /// <returns>The exit code.</returns>
    public static int Run(Options options)
    {
        var check = new TownCheck();
        var watch = Stopwatch.StartNew();
        while (!check.isDone && check.faults.IsEmpty) Game.Play(options, check);

        foreach (string fault in check.faults) Console.Error.WriteLine(fault);
        Console.WriteLine($"Played for {watch.Elapsed.TotalSeconds:F0} s");
        return check.faults.IsEmpty ? 0 : 1;
    }

    /// <summary>Plays until the next planned restart of the game.</summary>
    public void Play(Stage stage, GameWindow window)
    {
        hand = new Hand(stage, seconds => window.Run(stage.Clock.Real + seconds));
        habits = new Habits(hand);
        stage.Logger.Received += (message, _, type) =>
        {
            if (type is not (LogType.Log or LogType.Warning)) faults.Enqueue(message);
        };

        var watch = Stopwatch.StartNew();
        try
        {
            while (!isDone && faults.IsEmpty)
            {
                if (stage.WantsToQuit) throw new StuckException("The game ended early");
                if (watch.Elapsed > Patience) throw new StuckException("The check has taken too long");
                if (breaks.TryPeek(out Func<bool>? isDue) && isDue())
                {
                    breaks.Dequeue();
                    return;
                }

                stage.Clock.Scale = Haste;
                if (!habits.React()) GoOn();
            }
        }
        catch (StuckException stuck)
        {
            faults.Enqueue($"{stuck.Message}, in {habits.Place}, {habits.Window}, with {breaks.Count} restarts left");
        }
    }

    void ILoggingHandler.Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        if (severity >= LogSeverity.ERROR) faults.Enqueue($"backend: {message}");
    }

    private bool IsSpokenTo() => habits.Window is IQuestDialogueState && hand.See<OptionView>().Length > 0;

    /// <summary>Whether an enemy is hurt and it is the player's turn.</summary>
    private bool IsFighting() => habits.Window is UserSelectSkillState
        && hand.See<FightMonsterView>().Any(enemy => enemy.ViewModel.CurrentHealth.Value < enemy.ViewModel.MaxHealth);

    private void GoOn()
    {
        heroesAtFirst ??= HeroCount;
        switch (habits.Window)
        {
            case StayOnMapState:
                ILocationViewModel land = hand.Get<IMapViewModel>().CurrentLocation;
                new Driver(hand).DriveTo(land.Quests.Select(mark => mark.Position).Append(land.DrawParams.RecallChipPosition).First());
                break;
            case DowntownEntryState when HasHired:
                isDone = true;
                break;
            case DowntownEntryState:
                BuildingView tavern = hand.See<BuildingView>().Single(each => each.Type == BuildingType.Bar);
                if (tavern.GetInChildren<BuildingSigns>() is { } signs) hand.Press(signs.NameText);
                else hand.Wait(0.3); // the dialogue that unlocks the tavern has not appeared yet
                break;
            case TavernEntryState or TavernAvailableMercenariesState when HasHired:
                hand.GoBack();
                break;
            case TavernEntryState:
                hand.Press("hire");
                break;
            case TavernAvailableMercenariesState when hasPaid:
                hand.Wait(0.3); // on a busy computer, the new hero appears later
                break;
            case TavernAvailableMercenariesState:
                hand.Press(hand.See<RecruitView>()[0].ActionButtonRect);
                break;
            case PurchaseMercenaryState:
                hand.Press(hand.See<HirePopupView>().Single().SoftPaymentOptionBuyButtonInfo.RectTransform);
                hasPaid = true;
                break;
            default: throw new StuckException("The check does not know this window");
        }
    }
}
