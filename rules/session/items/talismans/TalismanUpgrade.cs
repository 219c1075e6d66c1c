namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Calculates the upgrade of a talisman, including all random results, before items are sacrificed for it.</summary>
public sealed class TalismanUpgrade
{
    private readonly TalismanItem talisman;
    private readonly int points;

    public TalismanUpgrade(TalismanItem talisman, int points, IStuff stuff, Random random)
    {
        this.talisman = talisman;
        this.points = points;

        talisman.LevelContainer.Clone().AddPoints(points, out List<int> levels);
        LevelsGained = levels.Count;
        Gains = TalismanGains.Roll(stuff.Get<TalismanBonuses>().WithKey(talisman.Key), levels, random);
    }

    public int LevelsGained { get; }

    public TalismanGains Gains { get; }

    /// <summary>The experience that a sacrificed item gives. A talisman also passes on a part of its own experience.</summary>
    public static int PointsFor(Item sacrifice, IStuff stuff) => sacrifice switch
    {
        EquipmentItem => stuff.Get<TalismanUpgradeExp>().Row(sacrifice.Rarity).EquipBaseExperience,
        TalismanItem other => TalismanSacrifice.PointsOf(
            stuff.Get<TalismanUpgradeExp>().Row(other.Rarity).TalismanBaseExperience,
            stuff.GlobalVariables.Talisman.RemainedExpPen,
            other.LevelContainer.TotalPoints),
        _ => throw new NotSupportedException("Wrong item type to upgrade talisman - " + sacrifice.GetType().FullName),
    };

    public void Apply()
    {
        talisman.LevelContainer.AddPoints(points);
        Gains.ApplyTo(talisman);
    }
}
