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

/// <summary>Plays the game as a new player, from the sign-in until the player has hired a hero in town.</summary>
/// <remarks>
/// Clicks only what a player could click. On the way, the player drives, fights and collects loot, and the game restarts several times.
/// The check fails if the client or the backend logs an error, or if the automatic player gets stuck.
/// </remarks>
internal sealed class TownCheck : ILoggingHandler
{
    /// <summary>How much faster than real time the client runs. The backend runs at normal speed.</summary>
    private const float Speed = 5;

    private static readonly TimeSpan TimeLimit = TimeSpan.FromMinutes(2);

    private readonly ConcurrentQueue<string> errors = [];
    private readonly Queue<Func<bool>> restarts;
    private UiDriver ui = null!; // replaced each time the game starts again
    private PlayerReactions reactions = null!;
    private int? heroesAtFirst;
    private bool hasPaid;
    private bool isDone;

    private TownCheck() => restarts = new([IsInDialogue, IsFighting, () => reactions.Window is ILootSyncState]);

    private int HeroCount => ui.Get<IHeroesContainer>().AllHeroes.Count();

    private bool HasHired => HeroCount > heroesAtFirst;

    /// <returns>The exit code of the program: 0 if the check has succeeded, otherwise 1.</returns>
    public static int Run(Options options)
    {
        var check = new TownCheck();
        var watch = Stopwatch.StartNew();
        while (!check.isDone && check.errors.IsEmpty) Game.Play(options, check);

        foreach (string fault in check.errors) Console.Error.WriteLine(fault);
        Console.WriteLine($"Played for {watch.Elapsed.TotalSeconds:F0} s");
        return check.errors.IsEmpty ? 0 : 1;
    }

    /// <summary>Plays until the next planned restart of the game or until the end of the check.</summary>
    public void Play(Stage stage, GameWindow window)
    {
        ui = new UiDriver(stage, seconds => window.Run(stage.Clock.Real + seconds));
        reactions = new PlayerReactions(ui);
        stage.Logger.Received += (message, _, type) =>
        {
            if (type is not (LogType.Log or LogType.Warning)) errors.Enqueue(message);
        };

        var watch = Stopwatch.StartNew();
        try
        {
            while (!isDone && errors.IsEmpty)
            {
                if (stage.WantsToQuit) throw new StuckException("The game ended early");
                if (watch.Elapsed > TimeLimit) throw new StuckException("The check has taken too long");
                if (restarts.TryPeek(out Func<bool>? isDue) && isDue())
                {
                    restarts.Dequeue();
                    return;
                }

                stage.Clock.Scale = Speed;
                if (!reactions.React()) Continue();
            }
        }
        catch (StuckException stuck)
        {
            errors.Enqueue($"{stuck.Message}, in {reactions.Place}, {reactions.Window}, with {restarts.Count} restarts left");
        }
    }

    void ILoggingHandler.Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        if (severity >= LogSeverity.ERROR) errors.Enqueue($"backend: {message}");
    }

    private bool IsInDialogue() => reactions.Window is IQuestDialogueState && ui.See<OptionView>().Length > 0;

    /// <summary>Whether the check can restart the game during a battle: the player can act, and an enemy is already hurt.</summary>
    private bool IsFighting() => reactions.Window is UserSelectSkillState
        && ui.See<FightMonsterView>().Any(enemy => enemy.ViewModel.CurrentHealth.Value < enemy.ViewModel.MaxHealth);

    private void Continue()
    {
        heroesAtFirst ??= HeroCount;
        switch (reactions.Window)
        {
            case StayOnMapState:
                ILocationViewModel location = ui.Get<IMapViewModel>().CurrentLocation;
                new CarDriver(ui).DriveTo(
                    location.Quests.Select(marker => marker.Position).Append(location.DrawParams.RecallChipPosition).First());
                break;
            case DowntownEntryState when HasHired:
                isDone = true;
                break;
            case DowntownEntryState:
                BuildingView tavern = ui.See<BuildingView>().Single(each => each.Type == BuildingType.Bar);
                if (tavern.GetInChildren<BuildingSigns>() is { } signs) ui.Press(signs.NameText);
                else ui.Wait(0.3); // the dialogue that unlocks the tavern has not appeared yet
                break;
            case TavernEntryState or TavernAvailableMercenariesState when HasHired:
                ui.GoBack();
                break;
            case TavernEntryState:
                ui.Press("hire");
                break;
            case TavernAvailableMercenariesState when hasPaid:
                ui.Wait(0.3); // on a busy computer, the new hero appears later
                break;
            case TavernAvailableMercenariesState:
                ui.Press(ui.See<RecruitView>()[0].ActionButtonRect);
                break;
            case PurchaseMercenaryState:
                ui.Press(ui.See<HirePopupView>().Single().SoftPaymentOptionBuyButtonInfo.RectTransform);
                hasPaid = true;
                break;
            default: throw new StuckException("The check does not know this window");
        }
    }
}
