/*
 * Plays until an hour has passed, every deed is in the diary and the car is back in town. Play
 * takes one step at a time: Explore on the map, RunErrand in town, where the quest log decides
 * what to do or where to drive. Watch, React, Examine and Remember override the steps of Person.
 * They also carry the planned defeat: while IsCareless holds, the heroes are taken off auto-battle
 * and their turns are skipped, so that someone needs the hospital.
 */
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.View.Battle;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Simulates a new player who follows the quest log.</summary>
internal sealed partial class Newcomer(TestClient game, Diary diary, Witness witness, Album? album) : Person(game, diary, album)
{
    private const string Town = "location_cinderlot";
    private const int MostErrands = 120;

    private static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    private bool hasLostOnPurpose;

    /// <summary>If no hero has needed the hospital after an hour, the player loses one battle on purpose.</summary>
    private bool IsCareless => Diary.Elapsed > Hour && Diary.Omissions.SequenceEqual([Deed.Heal]) && !hasLostOnPurpose;

    /// <summary>Plays for at least an hour, and until the player has done everything once and is back in town.</summary>
    public void Play()
    {
        try
        {
            Attend();
            for (int round = 0; Diary.Elapsed < Hour || Diary.Omissions.Any() || Game.Place is IMapState; round++)
            {
                // The limit turns an endless game into a failure that lists the missing deeds.
                Require(round < MostErrands, $"The player never gets to do this: {string.Join(", ", Diary.Omissions)}");
                if (Game.Place is IMapState) Explore();
                else RunErrand();
            }

            LookAfterHeroes();
        }
        catch (StuckException stuck)
        {
            Require(false, stuck.Message);
        }
    }

    protected override void Watch()
    {
        // The cells are recorded on the way, not just at the stops, so that Prey does not send the
        // car to fog it has already passed.
        if (Game.Place is IMapState) LookAround();
        if (IsCareless && Game.Place is BattleState) TakeOver();
    }

    protected override void React()
    {
        if (IsCareless && Game.Window is UserSelectSkillState) Ui.Press(Ui.See<SkipStepButton>().Single());
        else base.React();
    }

    protected override void Examine(SavedPlayer saved) => witness.See(saved);

    protected override void Remember(IReadOnlyState? window, string? lesson)
    {
        base.Remember(window, lesson);
        if (window is not IDefeatState) return;

        if (IsCareless) hasLostOnPurpose = true;
        else Diary.Lacks("strength for a fight");
        // A planned defeat has just set the flag and therefore asks for no practice. An unplanned
        // one before it does, and the next drive becomes a hunt.
        needsPractice |= !hasLostOnPurpose;
    }

    private void RunErrand()
    {
        (string Words, Action Run)[] ways =
        [
            ("Train a hero", LookAfterHeroes),
            ("vest on a hero", LookAfterHeroes),
            ("in the tavern", Hire),
            ("in the warehouse", SortLoot),
            ("Road Vest", MakeVest),
            ("in the manor", StaffManor),
            ("opened the shop", GoShopping),
            ("Earn a stamp", EarnStamp),
            ("in the arena", FightBout),
        ];
        string[] log = QuestLog;
        // The order of the table decides, not that of the log. Without a match Find returns an
        // empty tuple, whose Run is null, and the player leaves town instead.
        if (Array.Find(ways, way => log.Any(line => line.Contains(way.Words))).Run is { } run)
        {
            run();
            return;
        }

        string? land = Errands.Select(errand => errand.LocationKey.Value).FirstOrDefault(place => place != Town);
        Require(land is not null, $"The quest log does not contain a known task: {string.Join(' ', log)}");
        bool needsMaterials = log.Any(line => line.Contains("mirror ball")) && !hasMadeWhatIsAsked;
        if (needsPractice || needsMaterials || IsCareless) Hunt();
        else DriveOut(land!);
    }

    /// <summary>Switches off auto-battle, because the heroes would otherwise win.</summary>
    private void TakeOver()
    {
        // Presses one card per call, so several heroes are taken over by repeated calls of Watch.
        BattleHeroCardView[] cards = Ui.See<BattleHeroCardView>();
        if (Array.Find(cards, card => card.ViewModel is { IsAutoControll.Value: true, Alive.Value: true }) is { } alone)
            Ui.Press(alone.NameRect);
    }
}
