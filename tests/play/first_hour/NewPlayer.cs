using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.View.Battle;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Simulates a new player who follows the quest log.</summary>
internal sealed partial class NewPlayer(TestClient game, Diary diary, ActionVerifier verifier) : AutoPlayer(game, diary)
{
    private const string Town = "location_cinderlot";
    private const int MaxTasks = 120;

    private static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    private bool hasLostOnPurpose;

    /// <summary>
    /// Whether the player should lose a battle on purpose. He does this once if healing is the only action that is still missing after an
    /// hour.
    /// </summary>
    private bool WantsToLose => Diary.Elapsed > Hour && Diary.MissingActions.SequenceEqual([PlayerAction.Heal]) && !hasLostOnPurpose;

    /// <summary>Plays for at least an hour, and until the player has done everything once and is back in town.</summary>
    public void Play()
    {
        try
        {
            ReactUntilIdle();
            for (int round = 0; Diary.Elapsed < Hour || Diary.MissingActions.Any() || Game.Place is IMapState; round++)
            {
                Require(round < MaxTasks, $"The player never gets to do this: {string.Join(", ", Diary.MissingActions)}");
                if (Game.Place is IMapState) Explore();
                else DoTask();
            }

            ImproveHeroes();
        }
        catch (StuckException stuck)
        {
            Require(false, stuck.Message);
        }
    }

    protected override void Watch()
    {
        if (Game.Place is IMapState) RememberVisibleCells();
        if (WantsToLose && Game.Place is BattleState) SwitchOffAutoBattle();
    }

    protected override void React()
    {
        if (WantsToLose && Game.Window is UserSelectSkillState) Ui.Press(Ui.See<SkipStepButton>().Single());
        else base.React();
    }

    protected override void CheckRecord(SavedPlayer saved) => verifier.Check(saved);

    protected override void RecordReaction(IReadOnlyState? window, string? tutorial)
    {
        base.RecordReaction(window, tutorial);
        if (window is not IDefeatState) return;

        if (WantsToLose) hasLostOnPurpose = true;
        else Diary.RecordShortage("strength for a fight");
        needsTraining |= !hasLostOnPurpose;
    }

    private void DoTask()
    {
        (string Words, Action Run)[] tasks =
        [
            ("Train a hero", ImproveHeroes),
            ("vest on a hero", ImproveHeroes),
            ("in the tavern", Hire),
            ("in the warehouse", OpenChests),
            ("Road Vest", CraftVest),
            ("in the manor", AddWorkers),
            ("opened the shop", GoShopping),
            ("Earn a stamp", EarnStamp),
            ("in the arena", FightInArena),
        ];
        string[] log = QuestLog;
        if (Array.Find(tasks, task => log.Any(line => line.Contains(task.Words))).Run is { } run)
        {
            run();
            return;
        }

        string? location = Tasks.Select(task => task.LocationKey.Value).FirstOrDefault(place => place != Town);
        Require(location is not null, $"The quest log does not contain a known task: {string.Join(' ', log)}");
        bool needsMaterials = log.Any(line => line.Contains("mirror ball")) && !hasCraftedRequestedItem;
        if (needsTraining || needsMaterials || WantsToLose) Hunt();
        else DriveOut(location!);
    }

    /// <summary>Switches off auto-battle, because the heroes would otherwise win.</summary>
    private void SwitchOffAutoBattle()
    {
        BattleHeroCardView[] cards = Ui.See<BattleHeroCardView>();
        if (Array.Find(cards, card => card.ViewModel is { IsAutoControll.Value: true, Alive.Value: true }) is { } alone)
            Ui.Press(alone.NameRect);
    }
}
