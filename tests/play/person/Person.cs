using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Quests;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Somebody who obeys every lesson, and acts only by what he can press. What he is after, each kind of player decides.</summary>
/// <remarks>
/// What a screen says he takes from its view-model. Each press costs him time on the shared clock, so the diary tells how long a person
/// would take.
/// </remarks>
internal abstract partial class Person
{
    private const int MostPressesInARow = 1500;
    private const double Frame = 0.1;

    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(1.5);
    private static readonly TimeSpan Reading = TimeSpan.FromSeconds(6);

    private readonly Album? album;
    private readonly ServerRecord record;
    private Driver driver = null!;

    protected Person(TestClient game, Diary diary, Album? album = null)
    {
        Game = game;
        Diary = diary;
        this.album = album;
        record = new ServerRecord(game);
        SitDown();
    }

    protected TestClient Game { get; }

    protected Diary Diary { get; }

    protected Hand Hand { get; private set; } = null!;

    protected Habits Habits { get; private set; } = null!;

    protected IEnumerable<IQuestLogItemViewModel> Errands => Game.Get<IQuestLogWindowViewModel>().Quests;

    protected string[] QuestLog => [.. Errands.Select(errand => Read($"{errand.DescriptionKey.Value}_shortdesc"))];

    /// <summary>Takes the game as it now runs in hand; to be called after each start of the program.</summary>
    protected void SitDown()
    {
        Hand = new Hand(Game.Stage, Pass);
        Habits = new Habits(Hand);
        driver = new Driver(Hand);
    }

    protected string Read(string key) => Game.Get<ILocalization>().GetText(key);

    /// <summary>Presses what bears this text, and deals with all that this brings up.</summary>
    protected void Press(string key, Component? within = null) => Do(() => Hand.Press(key, within), key);

    protected void Press(Component target, [CallerArgumentExpression(nameof(target))] string what = "") =>
        Do(() => Hand.Press(target), what);

    protected void Do(Action act, string what)
    {
        Note(act, Glance, what);
        Attend();
    }

    protected void Wait(TimeSpan time)
    {
        Do(End, $"waits {time}");

        void End()
        {
            if (time > TimeSpan.Zero) Game.Advance(time);
            Hand.Wait(1);
        }
    }

    /// <summary>Follows lessons, talks, drives, fights and whatever else asks for the player, until the next move is his own.</summary>
    protected void Attend()
    {
        for (int presses = 0; presses < MostPressesInARow; presses++)
        {
            if (Habits.IsBusy)
            {
                Watch();
                Habits.React();
                continue;
            }

            IReadOnlyState? window = Game.Window;
            string? lesson = Habits.Lesson;
            album?.Keep(lesson ?? window?.GetType().Name ?? "", Diary.Elapsed);
            if (!Habits.IsAsked) return;

            bool reads = lesson is not null || window is IQuestDialogueState;
            bool fights = window is UserSelectSkillState;
            Note(React, reads ? Reading : fights ? TimeSpan.Zero : Glance, lesson ?? "answers");
            Remember(window, lesson);
        }

        Require(false, "The game never lets go of the player");
    }

    /// <summary>Looks on while the game is busy.</summary>
    protected virtual void Watch()
    {
    }

    /// <summary>Does what the screen asks for.</summary>
    protected virtual void React() => Habits.React();

    /// <summary>Looks at what the server holds of him after a press. He learns nothing by it.</summary>
    protected virtual void Examine(SavedPlayer saved)
    {
    }

    protected virtual void Remember(IReadOnlyState? window, string? lesson)
    {
        Deed? deed = window switch
        {
            _ when lesson == "tutorial_warehouse_s3" => Deed.Recycle,
            _ when lesson is not null => Deed.Lesson,
            IQuestDialogueState => Deed.Talk,
            IVictoryState => Deed.Victory,
            IBattleResultState => Deed.Bout,
            ILootSyncState => Deed.Loot,
            ICraftResultState => Deed.Craft,
            _ => null,
        };
        if (deed is { } done) Diary.Did(done);
    }

    protected bool IsOpen<TBuilding>() where TBuilding : IBuildingViewModel => !Game.Get<TBuilding>().IsLocked.Value;

    /// <summary>Enters a building, and comes back to the town square afterwards.</summary>
    protected void Visit<TBuilding>(Action business) where TBuilding : IBuildingViewModel
    {
        Press(Game.Get<TBuilding>().NameKey);
        business();
        for (int presses = 0; Game.Window is not DowntownEntryState && Game.Place is not IMapState; presses++)
        {
            Require(presses < 8, "There is no way back");
            GoBack();
        }
    }

    protected void GoBack() => Do(Hand.GoBack, "goes back");

    protected void BackTo<TState>()
    {
        for (int presses = 0; Game.Window is not TState; presses++)
        {
            Require(presses < 5, $"There is no way back to {typeof(TState).Name}");
            GoBack();
        }
    }

    protected bool CanPay(IPriceItemViewModel price, string purpose)
    {
        foreach (IPriceUnitViewModel unit in price.PriceUnits.Where(unit => !unit.IsEnough.Value))
            Diary.Lacks($"{Read(unit.NameKey)} for {purpose}");
        return price.CanPayPrice.Value;
    }

    protected void Require(bool condition, string complaint)
    {
        if (!condition) Assert.Fail($"{complaint}, in {Game.Place}, {Game.Window}");
    }

    private void Note(Action act, TimeSpan thought, string what)
    {
        Diary.Tapped(what);
        act();
        Game.Advance(thought);
        CompareWithServer();
        Diary.Update(QuestLog);
    }

    /// <summary>After every press and every turn, so that a difference names the one that made it.</summary>
    private void CompareWithServer()
    {
        // In the middle of a turn the two are bound to differ.
        if (Game.Place is BattleState && Habits.IsBusy) return;

        SavedPlayer saved = record.Read();
        List<string> differences = record.FindDifferences(saved);
        Require(differences.Count == 0, string.Join('\n', differences.Take(20)));
        Examine(saved);
    }

    /// <summary>Lets the screen and the shared clock go on alike, however fast the machine is.</summary>
    private void Pass(double seconds)
    {
        album?.Watch(seconds);
        for (double passed = 0; passed < seconds; passed += Frame)
        {
            if (album is null) Game.Stage.Step(Frame);
            Game.Host.Clock.Advance(TimeSpan.FromSeconds(Frame));
        }

        Game.Settle();
    }
}
