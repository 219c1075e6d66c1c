namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>Describes the state of a quest, or the effects of a step in it.</summary>
public sealed partial class QuestInfo
{
    /// <summary>The ID of the quest. It is 0 until the runtime sets it.</summary>
    public ushort ID { get; set; }

    public QuestStateEnum State { get; set; }

    public int Stage { get; set; }

    /// <summary>Whether the quest is waiting for the player in a dialogue or a battle.</summary>
    public bool IsActive { get; set; }

    public LogInfo? Log { get; set; }
    public DialogueInfo? Dialogue { get; set; }
    public SpawnInfo? Spawn { get; set; }
    public BattleInfo? Battle { get; set; }
    public LocationInfo? Location { get; set; }
    public BuildingInfo? Building { get; set; }
    public GotoLocationInfo? GotoLocation { get; set; }

    /// <summary>Whether the quest has passed a random node. If a dialogue follows, the client first shows a progress bar.</summary>
    public bool ThrowRandom { get; set; }

    // The items, currencies and resources that the quest gives, takes and promises for its end, as amounts by key.
    public Dictionary<string, int>? GivenItemKeys { get; set; }
    public Dictionary<string, int>? ConsumedItemKeys { get; set; }
    public Dictionary<string, int>? AddedRewardItemKeys { get; set; }

    public List<string>? Offers { get; set; }
    public Dictionary<ResourceEnum, int>? AddWorkers { get; set; }
    public Dictionary<string, int>? AddBlueprints { get; set; }

    /// <summary>The change of health, as a percentage of each hero's maximum health.</summary>
    public int ChangeHp { get; set; }

    public bool Notification { get; set; }

    /// <summary>Whether this state is not new. The client then does not repeat analytics events and dialogue texts.</summary>
    public bool IgnoreAnalytic { get; set; }

    /// <summary>Describes the stage and the effects for the log.</summary>
    public override string ToString()
    {
        string?[] parts =
        [
            $"stage {Stage}",
            State == QuestStateEnum.Complete ? "completes" : null,
            Describe("says", Dialogue?.Key),
            Describe("fights", Battle is { IsGenerated: true } ? $"threat {Battle.ThreatLevel}" : Battle?.Key),
            Describe("logs", Log?.Description),
            Describe("spawns", Spawn?.ToStringFull(spawn => $"{spawn.EntityID} in {spawn.LocationID}")),
            Describe("removes the spawn of node", Spawn?.SpawnsToRemove.ToStringFull()),
            Describe("sets locations", Location is { All: true } ? "all" : Location?.Locations.ToStringFull()),
            Describe("opens", Building is { All: true } ? "all buildings" : Building?.Buildings.ToStringFull()),
            Describe("promises", AddedRewardItemKeys?.ToStringFull()),
            Describe("gives", GivenItemKeys?.ToStringFull()),
            Describe("takes", ConsumedItemKeys?.ToStringFull()),
            Describe("offers", Offers?.ToStringFull()),
            Describe("adds workers", AddWorkers?.ToStringFull()),
            Describe("teaches", AddBlueprints?.Keys.ToStringFull()),
            Describe("changes health by", ChangeHp == 0 ? null : $"{ChangeHp}%"),
            Describe("goes to", GotoLocation?.Key),
            Notification ? "notifies" : null,
        ];
        return parts.OfType<string>().ToStringFull();

        static string? Describe(string verb, string? what) => string.IsNullOrEmpty(what) ? null : $"{verb} {what}";
    }
}
