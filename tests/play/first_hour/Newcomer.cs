using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Quests;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A new player who reads his quest log and obeys every lesson. He acts only by what he can press.</summary>
/// <remarks>
/// What a screen says he takes from its view-model. Each press costs him time on the shared clock, so the diary tells how long a person
/// would take.
/// </remarks>
internal sealed partial class Newcomer
{
    private const string Town = "location_cinderlot";
    private const int MostErrands = 120;
    private const int MostPressesInARow = 1500;
    private const double Frame = 0.1;

    private static readonly TimeSpan Hour = TimeSpan.FromHours(1);
    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(1.5);
    private static readonly TimeSpan Reading = TimeSpan.FromSeconds(6);

    private readonly TestClient game;
    private readonly Diary diary;
    private readonly Witness witness;
    private readonly Album? album;
    private readonly ServerRecord record;
    private readonly Hand hand;
    private readonly Habits habits;
    private readonly Driver driver;
    private bool hasLostOnPurpose;

    public Newcomer(TestClient game, Diary diary, Witness witness, Album? album)
    {
        (this.game, this.diary, this.witness, this.album) = (game, diary, witness, album);
        record = new ServerRecord(game);
        hand = new Hand(game.Stage, Pass);
        habits = new Habits(hand);
        driver = new Driver(hand);
    }

    private IEnumerable<IQuestLogItemViewModel> Errands => game.Get<IQuestLogWindowViewModel>().Quests;

    /// <summary>If luck has spared him the hospital for the whole hour, he lets one fight go by without a blow.</summary>
    private bool IsCareless => diary.Elapsed > Hour && diary.Omissions.SequenceEqual([Deed.Heal]) && !hasLostOnPurpose;

    private string[] QuestLog => [.. Errands.Select(errand => Read($"{errand.DescriptionKey.Value}_shortdesc"))];

    /// <summary>Plays for an hour, and on until he has done everything once and is back in town.</summary>
    public void Play()
    {
        try
        {
            Attend();
            for (int round = 0; diary.Elapsed < Hour || diary.Omissions.Any() || game.Place is IMapState; round++)
            {
                Require(round < MostErrands, $"He never comes to {string.Join(", ", diary.Omissions)}");
                if (game.Place is IMapState) Explore();
                else RunErrand();
            }

            LookAfterHeroes();
        }
        catch (StuckException stuck)
        {
            Require(false, stuck.Message);
        }
    }

    private string Read(string key) => game.Get<ILocalization>().GetText(key);

    private void RunErrand()
    {
        (string Words, Action Run)[] ways =
        [
            ("in the tavern", Hire),
            ("in the warehouse", SortLoot),
            ("Road Vest", MakeVest),
            ("in the manor", StaffManor),
            ("the trader", GoShopping),
            ("Earn a stamp", DoJob),
            ("in the arena", FightBout),
        ];
        string[] log = QuestLog;
        if (Array.Find(ways, way => log.Any(line => line.Contains(way.Words))).Run is { } run)
        {
            run();
            return;
        }

        string? land = Errands.Select(errand => errand.LocationKey.Value).FirstOrDefault(place => place != Town);
        Require(land is not null, $"The log does not say what to do: {string.Join(' ', log)}");
        bool needsMaterials = log.Any(line => line.Contains("mirror ball")) && !hasMadeWhatIsAsked;
        if (needsPractice || needsMaterials || IsCareless) Hunt();
        else SetOut(land!);
    }

    /// <summary>Presses what bears this text, and deals with all that this brings up.</summary>
    private void Press(string key, Component? within = null) => Do(() => hand.Press(key, within), key);

    private void Press(Component target, [CallerArgumentExpression(nameof(target))] string what = "") => Do(() => hand.Press(target), what);

    private void Do(Action act, string what)
    {
        Note(act, Glance, what);
        Attend();
    }

    private void Note(Action act, TimeSpan thought, string what)
    {
        diary.Tapped(what);
        act();
        game.Advance(thought);
        CompareWithServer();
        diary.Update(QuestLog);
    }

    /// <summary>After every press and every turn, so that a difference names the one that made it. He learns nothing by it.</summary>
    private void CompareWithServer()
    {
        // In the middle of a turn the two are bound to differ.
        if (game.Place is BattleState && habits.IsBusy) return;

        SavedPlayer saved = record.Read();
        List<string> differences = record.FindDifferences(saved);
        Require(differences.Count == 0, string.Join('\n', differences.Take(20)));
        witness.See(saved);
    }

    private void Wait(TimeSpan time)
    {
        Do(End, $"waits {time}");

        void End()
        {
            if (time > TimeSpan.Zero) game.Advance(time);
            hand.Wait(1);
        }
    }

    /// <summary>Follows lessons, talks, drives, fights and whatever else asks for the player, until the next move is his own.</summary>
    private void Attend()
    {
        for (int presses = 0; presses < MostPressesInARow; presses++)
        {
            if (habits.IsBusy)
            {
                if (game.Place is IMapState) LookAround();
                if (IsCareless && game.Place is BattleState) TakeOver();
                habits.React();
                continue;
            }

            IReadOnlyState? window = game.Window;
            string? lesson = habits.Lesson;
            album?.Keep(lesson ?? window?.GetType().Name ?? "", diary.Elapsed);
            if (!habits.IsAsked) return;

            bool reads = lesson is not null || window is IQuestDialogueState, fights = window is UserSelectSkillState;
            Action react = IsCareless && fights ? Skip : () => habits.React();
            Note(react, reads ? Reading : fights ? TimeSpan.Zero : Glance, lesson ?? "answers");
            Remember(window, lesson);
        }

        Require(false, "The game never lets go of the player");
    }

    private void Remember(IReadOnlyState? window, string? lesson)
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
        if (deed is { } done) diary.Did(done);
        if (window is not IDefeatState) return;

        if (IsCareless) hasLostOnPurpose = true;
        else diary.Lacks("strength for a fight");
        needsPractice |= !hasLostOnPurpose;
    }

    /// <summary>Lets the screen and the shared clock go on alike, however fast the machine is.</summary>
    private void Pass(double seconds)
    {
        album?.Watch(seconds);
        for (double passed = 0; passed < seconds; passed += Frame)
        {
            if (album is null) game.Stage.Step(Frame);
            game.Host.Clock.Advance(TimeSpan.FromSeconds(Frame));
        }

        game.Settle();
    }

    private void Skip() => hand.Press(hand.See<SkipStepButton>().Single());

    /// <summary>Heroes who fight alone would win.</summary>
    private void TakeOver()
    {
        BattleHeroCardView[] cards = hand.See<BattleHeroCardView>();
        if (Array.Find(cards, card => card.ViewModel is { IsAutoControll.Value: true, Alive.Value: true }) is { } alone)
            hand.Press(alone.NameRect);
    }

    private bool IsOpen<TBuilding>() where TBuilding : IBuildingViewModel => !game.Get<TBuilding>().IsLocked.Value;

    /// <summary>Enters a building, and comes back to the town square afterwards.</summary>
    private void Visit<TBuilding>(Action business) where TBuilding : IBuildingViewModel
    {
        Press(game.Get<TBuilding>().NameKey);
        business();
        for (int presses = 0; game.Window is not DowntownEntryState && game.Place is not IMapState; presses++)
        {
            Require(presses < 8, "There is no way back");
            GoBack();
        }
    }

    private void GoBack() => Do(hand.GoBack, "goes back");

    private bool CanPay(IPriceItemViewModel price, string purpose)
    {
        foreach (IPriceUnitViewModel unit in price.PriceUnits.Where(unit => !unit.IsEnough.Value))
            diary.Lacks($"{Read(unit.NameKey)} for {purpose}");
        return price.CanPayPrice.Value;
    }

    private void Require(bool condition, string complaint)
    {
        if (!condition) Assert.Fail($"{complaint}, in {game.Place}, {game.Window}. The last presses:\n{diary.LastTaps}");
    }
}
