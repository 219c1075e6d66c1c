namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Defines the colour and the icon of a node type.</summary>
/// <param name="Family">
/// The group of the node type. The style sheet defines a colour with this name, and further colours with the suffixes Text, Sign, Wire and
/// Head.
/// </param>
/// <param name="Icon">The name of an icon.</param>
public readonly record struct NodeStyle(string Family, string Icon)
{
    private const string Steps = "steps", Words = "words", Things = "things", World = "world", Fights = "fights";

    public static NodeStyle Of(NodeTypeEnum kind) => kind switch
    {
        NodeTypeEnum.Root => new(Steps, "play-button"),
        NodeTypeEnum.Exit => new(Steps, "exit-door"),
        NodeTypeEnum.Elementary => new(Steps, "hourglass"),
        NodeTypeEnum.Menu => new(Words, "talk"),
        NodeTypeEnum.Random => new(Steps, "dice-six-faces-five"),
        NodeTypeEnum.AddItems => new(Things, "chest"),
        NodeTypeEnum.ConsumeItems => new(Things, "grab"),
        NodeTypeEnum.GiveItems => new(Things, "present"),
        NodeTypeEnum.GiveBlueprint => new(Things, "pencil-ruler"),
        NodeTypeEnum.GiveOffer => new(Things, "price-tag"),
        NodeTypeEnum.Battle => new(Fights, "crossed-swords"),
        NodeTypeEnum.BattleGen => new(Fights, "dice-target"),
        NodeTypeEnum.GotoLocation => new(World, "direction-sign"),
        NodeTypeEnum.EnemyStats => new(Fights, "death-skull"),
        NodeTypeEnum.ChangeHp => new(Fights, "hearts"),
        NodeTypeEnum.AddSpawn => new(World, "position-marker"),
        NodeTypeEnum.RemoveSpawn => new(World, "broom"),
        NodeTypeEnum.ChangeQuestlog => new(Words, "notebook"),
        NodeTypeEnum.AddWorkers => new(Things, "miner"),
        NodeTypeEnum.UnlockMissions => new(World, "stabbed-note"),
        NodeTypeEnum.UnlockBuilding => new(World, "house"),
        NodeTypeEnum.UnlockLocation => new(World, "compass"),
        NodeTypeEnum.Notification => new(Words, "ringing-bell"),
    };
}
