using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Tests.Records;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

/// <summary>
/// Stores and upgrades old saves. Also provides a story with the long IDs with which the oldest saves refer to quests and nodes.
/// </summary>
internal static class OldWorld
{
    public static IStuff Stuff { get; } = World.WithStory(Numbered(World.Story));

    /// <summary>Gives quest q the long ID q * 1000 and its node n the long ID q * 1000 + n + 100.</summary>
    public static global::Data.Project Numbered(global::Data.Project story)
    {
        foreach (global::Data.Quest quest in story.Quests)
        {
            quest.ID = (int)quest.LocalID * 1000;
            foreach (global::Data.Node node in quest.Nodes)
                node.ID = quest.ID + (int)node.LocalID + 100;
        }

        return story;
    }

    /// <summary>
    /// Creates a player with this save in its original format. Parts that every save of this format contains are added if they are missing.
    /// </summary>
    public static Game Storing(IMessage record, IStuff? stuff = null)
    {
        Game game = Game.Register(stuff);
        game.Account.Store(OldRecord.Complete(record), VersionProvider.GetVersion(record.GetType()));
        return game;
    }

    public static SavedPlayer Upgrade(IMessage record, IStuff? stuff = null) =>
        VersionProvider.GetActual(Storing(record, stuff).Account, stuff ?? World.Stuff);
}
