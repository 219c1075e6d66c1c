using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Quests;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Common.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A new player who reads his quest log, obeys every lesson, and knows nothing but what the view-models show.</summary>
/// <remarks>Each tap costs him time on the shared clock, so the diary tells how long a person would take.</remarks>
internal sealed partial class Newcomer(TestClient game, Diary diary, Witness witness)
{
    private const string Town = "location_cinderlot";
    private const int MostErrands = 120;
    private const int MostTapsInARow = 1000;

    private static readonly TimeSpan Hour = TimeSpan.FromHours(1);
    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan Reading = TimeSpan.FromSeconds(7);

    private readonly IReadOnlyList<ITutorialProviderViewModel> teachers = game.Get<IReadOnlyList<ITutorialProviderViewModel>>();
    private readonly ServerRecord record = new(game);

    private IEnumerable<IQuestLogItemViewModel> Errands => game.Get<IQuestLogWindowViewModel>().Quests;

    /// <summary>If luck has spared him the hospital for the whole hour, he lets one fight go by without a blow.</summary>
    private bool IsCareless => diary.Elapsed > Hour && diary.Omissions.SequenceEqual([Deed.Heal]) && !hasLostOnPurpose;

    private string[] QuestLog => [.. Errands.Select(errand => Read($"{errand.DescriptionKey.Value}_shortdesc"))];

    /// <summary>Plays for an hour, and on until he has done everything once and is back in town.</summary>
    public void Play()
    {
        // What the views of a running game would ask for.
        game.Get<ViewModel.Reward.RewardViewModel>();
        game.WatchToasts();

        Attend();
        for (int round = 0; diary.Elapsed < Hour || diary.Omissions.Any() || game.Place is IMapState; round++)
        {
            Require(round < MostErrands, $"He never comes to {string.Join(", ", diary.Omissions)}");
            if (game.Place is IMapState) Explore();
            else RunErrand();
        }

        LookAfterHeroes();
        WaitForQuietMinute();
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

    /// <summary>Taps, and deals with all that this brings up.</summary>
    private void Tap(Action tap, [CallerArgumentExpression(nameof(tap))] string what = "")
    {
        Press(tap, Glance, what);
        Attend();
    }

    private void Press(Action tap, TimeSpan takes, string what)
    {
        diary.Tapped(what);
        game.Stage.Enter();
        tap();
        game.Advance(takes);
        CompareWithServer();
        diary.Update(QuestLog);
    }

    /// <summary>After every tap and every turn, so that a difference names the one that made it. He learns nothing by it.</summary>
    private void CompareWithServer()
    {
        SavedPlayer saved = record.Read();
        List<string> differences = record.FindDifferences(saved);
        Require(differences.Count == 0, string.Join('\n', differences.Take(20)));
        witness.See(saved);
    }

    private void Wait(TimeSpan time)
    {
        Press(() => { }, time > TimeSpan.Zero ? time + Glance : Glance, $"waits {time}");
        Attend();
    }

    /// <summary>Follows lessons, talks, drives, fights and whatever else asks for the player, until the next move is his own.</summary>
    private void Attend()
    {
        for (int taps = 0; taps < MostTapsInARow; taps++)
        {
            game.RunUntil(() => game.Place is not ISceneLoadingState && game.Window is not (ExitState or IConnectionPendingState));
            game.RunFrames(2);
            if (NextLessonTap() is { } lesson) Press(lesson, Reading, game.Get<ITutorialOverlayViewModel>().MessageKey.Value!);
            else if (AnswerToWindow() is { } answer) Press(answer, game.Window is IQuestDialogueState ? Reading : Glance, "answers");
            else return;
        }

        Require(false, "The game never lets go of the player");
    }

    private bool IsOpen<TBuilding>() where TBuilding : IBuildingViewModel => !game.Get<TBuilding>().IsLocked.Value;

    /// <summary>Enters a building, and comes back to the town square afterwards.</summary>
    private void Visit<TBuilding>(Action business) where TBuilding : IBuildingViewModel
    {
        Require(IsOpen<TBuilding>() && game.Get<TBuilding>().IsInteractive.Value, $"{typeof(TBuilding).Name} takes no tap");
        Tap(game.Get<TBuilding>().Open, typeof(TBuilding).Name);
        business();
        for (int taps = 0; game.Window is not DowntownEntryState && game.Place is not IMapState; taps++)
        {
            Require(taps < 6, "There is no way back");
            if (game.Window is Model.Fsm.Shop.IShopEntryState) Tap(game.Get<ViewModel.Shop.IShopViewModel>().Leave);
            else Tap(game.GoBack);
        }
    }

    /// <summary>The view-model of the window that the player means to use, which must be taking taps.</summary>
    private T Screen<T>() where T : IInteractableViewModel
    {
        T screen = game.Get<T>();
        Require(screen.IsInteractive.Value, $"{typeof(T).Name} takes no tap");
        return screen;
    }

    private bool CanPay(IPriceItemViewModel price, string purpose)
    {
        foreach (IPriceUnitViewModel unit in price.PriceUnits.Where(unit => !unit.IsEnough.Value))
            diary.Lacks($"{Read(unit.NameKey)} for {purpose}");
        return price.CanPayPrice.Value;
    }

    private void Require(bool condition, string complaint)
    {
        if (!condition) Assert.Fail($"{complaint}, in {game.Place}, {game.Window}. The last taps:\n{diary.LastTaps}");
    }
}
