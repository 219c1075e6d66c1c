using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Tests.Rules;
using Brassfold.Cinderlot.Tests.Rules.Story;

namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>Creates the record of a player who has played a random part of the story.</summary>
public static class StoryRecord
{
    /// <summary>The whole story takes about 550 actions, so some players have completed it.</summary>
    private const int MaxActions = 700;

    /// <param name="stuff">The tables, including the quests.</param>
    /// <param name="seed">The random seed for the player's choices and progress.</param>
    /// <param name="clock">The clock of the host that will load the record.</param>
    public static SavedPlayer Write(IStuff stuff, int seed, TimeProvider clock)
    {
        Game game = Game.StartAsync(stuff, seed).GetAwaiter().GetResult();

        // Completes the map tutorials, because players complete most of them on their first expeditions.
        foreach (var tutorial in game.Player.Tutorial.TutorialInfos.Values.Where(each => each.Group == TutorialGroupEnum.map))
            tutorial.Stage = tutorial.EndStage;

        var random = new Random(seed);
        new StoryPlayer(game, new StoryGuide(World.Story), random).PlayAsync(random.Next(MaxActions)).GetAwaiter().GetResult();
        SavedPlayer record = SavedPlayer.Parser.ParseFrom(game.Account.Bytes);

        // The story runs on its own clock, which can end later than the host's. The times in the record would then be in the future.
        ClockRollback.Adjust(record, saved: game.Host.Time.UtcNow(), clock.UtcNow());
        return record;
    }
}
