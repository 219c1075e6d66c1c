namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Migrates player records from each version to the next. Each migration defines only the differences; see <see cref="Migration"/>.
/// </summary>
public static partial class Convert
{
    /// <summary>Converts the heroes in the tavern to recruits.</summary>
    public static Save.V1.Player V0toV1(Save.Player player) => new Migration(0)
        .Amend<Save.Player, Save.V1.Player>("Tavern", (old, next) => (next.Tavern ??= new()).Recruits.Add(old.AvailableMercenaries.Select(
            (hero, index) => new Save.V1.Recruit(index, hero.ClassKey, hero.ApperanceKey, hero.Rarity, hero.Name))))
        .Amend<Save.Player, Save.V1.Player>("Tutorial", (_, next) => MoveStage(next.Tutorial, TutorialEnum.tutorial_hire, from: 8, to: 9))
        .Migrate<Save.V1.Player>(player);

    /// <summary>Assigns IDs to the recruits in the tavern.</summary>
    public static Save.V2.Player V1toV2(Save.V1.Player player) => new Migration(1)
        .Fill<Save.V1.Recruit, Save.V2.Recruit>("Id", (old, next) => next.Id = (ulong)old.Index)
        .Migrate<Save.V2.Player>(player);

    /// <summary>Replaces the IDs of quests and of their objects on the map by the short IDs from the quest graph.</summary>
    public static Save.V3.Player V2toV3(Save.V2.Player player, IStuff stuff)
    {
        var quests = new OldQuestIds(player.Quests, stuff);
        return new Migration(2)
            .Fill<Save.V2.Player, Save.V3.Player>("Quests", (_, next) => next.Quests.Add(quests.Upgrade()))
            .Fill<Save.QuestChip, Save.V3.QuestChip>("SpawnerID", (old, next) => next.SpawnerID = quests.Spawner(old.SpawnerID))
            .Fill<Save.MonsterChip, Save.V3.MonsterChip>("SpawnerID", (old, next) => next.SpawnerID = quests.Spawner(old.SpawnerID))
            .Migrate<Save.V3.Player>(player);
    }

    // Changes the player's stage in a tutorial if he is at the given stage. Other stages keep their numbers.
    private static void MoveStage(IDictionary<int, int> tutorials, TutorialEnum tutorial, int from, int to)
    {
        if (StageOf(tutorials, tutorial) == from) tutorials[(int)tutorial] = to;
    }

    private static int? StageOf(IDictionary<int, int> tutorials, TutorialEnum tutorial) =>
        tutorials.TryGetValue((int)tutorial, out int stage) ? stage : null;
}
