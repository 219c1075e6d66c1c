namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Defines the colour and the icon of a node type.</summary>
/// <param name="Family">
/// The group of the node type. The style sheet defines a colour with this name, and further colours with the suffixes Text, Icon, Wire and
/// Head.
/// </param>
/// <param name="Icon">The name of an icon.</param>
public readonly record struct NodeStyle(string Family, string Icon)
{
    private const string Steps = "steps", Dialogue = "dialogue", Items = "items", World = "world", Battles = "battles";

    public static NodeStyle Of(NodeTypeEnum kind) => kind switch
    {
        NodeTypeEnum.Root => new(Steps, "play-button"),
        NodeTypeEnum.Exit => new(Steps, "exit-door"),
        NodeTypeEnum.Elementary => new(Steps, "hourglass"),
        NodeTypeEnum.Menu => new(Dialogue, "talk"),
        NodeTypeEnum.Random => new(Steps, "dice-six-faces-five"),
        NodeTypeEnum.AddItems => new(Items, "chest"),
        NodeTypeEnum.ConsumeItems => new(Items, "grab"),
        NodeTypeEnum.GiveItems => new(Items, "present"),
        NodeTypeEnum.GiveBlueprint => new(Items, "pencil-ruler"),
        NodeTypeEnum.GiveOffer => new(Items, "price-tag"),
        NodeTypeEnum.Battle => new(Battles, "crossed-swords"),
        NodeTypeEnum.BattleGen => new(Battles, "dice-target"),
        NodeTypeEnum.GotoLocation => new(World, "direction-sign"),
        NodeTypeEnum.EnemyStats => new(Battles, "death-skull"),
        NodeTypeEnum.ChangeHp => new(Battles, "hearts"),
        NodeTypeEnum.AddSpawn => new(World, "position-marker"),
        NodeTypeEnum.RemoveSpawn => new(World, "broom"),
        NodeTypeEnum.ChangeQuestlog => new(Dialogue, "notebook"),
        NodeTypeEnum.AddWorkers => new(Items, "miner"),
        NodeTypeEnum.UnlockMissions => new(World, "stabbed-note"),
        NodeTypeEnum.UnlockBuilding => new(World, "house"),
        NodeTypeEnum.UnlockLocation => new(World, "compass"),
        NodeTypeEnum.Notification => new(Dialogue, "ringing-bell"),
    };
}
