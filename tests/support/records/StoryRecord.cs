using Brassfold.Cinderlot.Tests.Rules;
using Brassfold.Cinderlot.Tests.Rules.Story;

namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>Writes the record of a player who has come some way through the story, in town or on the road.</summary>
public static class StoryRecord
{
    /// <summary>The whole story takes about so many deeds.</summary>
    private const int StoryDeeds = 700;

    /// <param name="stuff">The tables, with the story.</param>
    /// <param name="dice">Says how far he has come, and what he has met on the way.</param>
    public static SavedPlayer Write(IStuff stuff, int dice)
    {
        Game game = Game.StartAsync(stuff, dice).GetAwaiter().GetResult();

        // On the first drives nobody gets past these.
        foreach (var lesson in game.Player.Tutorial.TutorialInfos.Values.Where(each => each.Group == TutorialGroupEnum.map))
            lesson.Stage = lesson.EndStage;

        var luck = new Random(dice);
        new StoryPlayer(game, new StoryGuide(World.Story), luck).PlayAsync(luck.Next(StoryDeeds)).GetAwaiter().GetResult();
        return SavedPlayer.Parser.ParseFrom(game.Account.Bytes);
    }
}
