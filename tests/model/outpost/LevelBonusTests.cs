using Brassfold.Cinderlot.Model.Avanpost;

namespace Cinderlot.Client.Model.Tests.Outpost;

public sealed class LevelBonusTests
{
    [Theory]
    [InlineData(0.15f, 3, 45)]
    [InlineData(0.035f, 1, 3)]
    [InlineData(0.015f, 10, 14)] // The result is 14.999999 in single precision.
    public void A_level_bonus_is_rounded_down_to_whole_percents(float perLevel, int level, int percent)
    {
        var fame = new LevelContainerWithBonuses();
        fame.Init(new LevelsStuff([new FameLevelStuff(level, 0, 1)]), maxLevel: level, perLevel);
        fame.Set(level, 0);

        Assert.All(fame.Bonuses, bonus => Assert.Equal(percent, bonus.Value));
    }
}
