/*
 * Checks how LevelContainer turns added points into levels, with a plain level table and with one
 * that depends on rarity. Both tables are built from the same rows, so each case must give the
 * same result for both.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class LevelContainerTests
{
    /// <summary>
    /// The rows are deliberately out of order, so the tables must not rely on their sequence.
    /// </summary>
    private static readonly Row[] Rows = [new(3, 200), new(1, 0), new(2, 100)];

    [Theory]
    [InlineData(1, 40, 1, 90, 90, new int[0])]
    [InlineData(1, 50, 2, 0, 100, new[] { 2 })]
    [InlineData(1, 80, 2, 30, 130, new[] { 2 })]
    [InlineData(1, 300, 3, 0, 300, new[] { 2, 3 })] // surplus points at the highest level are lost
    [InlineData(3, 10, 3, 50, 350, new int[0])]
    public void Surplus_experience_counts_for_the_next_level_until_the_highest_level_is_reached(
        int from, int added, int level, int points, int total, int[] taken)
    {
        foreach (ILevels table in new ILevels[] { new LevelsStuff(Rows), new RarityLevelsStuff(Rows, RarityEnum.Rare) })
        {
            // For 80 added points, 50 + 80 = 130 pays the 100 for level 2 and leaves 30. In the
            // last case the container starts at level 3, keeps its 50 points and drops the added
            // 10. The event is expected once even if the level stays the same.
            var container = new LevelContainer(from, 50, table, maxLevel: 3);
            int announced = 0;
            container.OnLevelChange += () => announced++;

            container.AddPoints(added, out List<int> takenLevels);

            Assert.Equal((level, points, total, 1), (container.Level, container.Points, container.TotalPoints, announced));
            Assert.Equal(taken, takenLevels);
            Assert.Equal(level == 3, container.PointsToNextLevel == -1);
        }
    }

    [Fact]
    public void Without_a_level_table_no_experience_can_be_added()
    {
        var container = new LevelContainer(1, 0, maxLevel: 3);
        Assert.Equal(-1, container.GetPointsToNextLevel(4));
        Assert.Equal("Level stuff not initialized", Assert.Throws<InvalidOperationException>(() => container.AddPoints(1)).Message);
    }

    private sealed record Row(int Level, int PointsRequire) : ILevelsStuff, IRarityLevelsStuff
    {
        /// <summary>
        /// The Common value differs from the Rare one, so reading the wrong rarity changes the
        /// results.
        /// </summary>
        public IReadOnlyDictionary<RarityEnum, int> Experience =>
            new Dictionary<RarityEnum, int> { [RarityEnum.Common] = 1, [RarityEnum.Rare] = PointsRequire };
    }
}
