/*
 * Builds the message about a person for hire, with skills, two prices and the possible range of
 * each stat. PairStats joins the separate lists of minimums and maximums, and
 * OfferContentMessageFactory uses it for heroes in the shop.
 */
namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Describes a recruit of the tavern to the client.</summary>
public static class RecruitMessageFactory
{
    /// <summary>
    /// StatsMin and StatsMax must contain the same stats, because PairStats throws if a stat is
    /// missing from one of them. A stat with 3 in the first and 7 in the second becomes one range
    /// from 3 to 7.
    /// </summary>
    public static RecruitMessage Create(Recruit recruit) => new()
    {
        Id = recruit.Id,
        ClassKey = recruit.ClassKey,
        AppearanceKey = recruit.AppearanceKey,
        Rarity = (int)recruit.Rarity,
        Name = recruit.Name,
        Role = (int)recruit.Role,
        Stats = { PairStats(recruit.StatsMin, recruit.StatsMax) },
        StatChances = { CharacterMessageFactory.ByStatNumber(recruit.StatChances) },
        PowerMin = recruit.PowerMin,
        PowerMax = recruit.PowerMax,
        Skills = { SkillsResponseFactory.GenerateSkillsResponse(recruit.Skills) },
        HirePriceSoft = PriceMessageFactory.Create(recruit.HirePriceSoft),
        HirePriceHard = PriceMessageFactory.Create(recruit.HirePriceHard),
    };

    /// <summary>Returns one range for each stat, in the order in which the stats first occur.</summary>
    public static IEnumerable<StatMessage> PairStats(IReadOnlyList<IReadOnlyStat> statsMin, IReadOnlyList<IReadOnlyStat> statsMax) =>
        from type in statsMin.Concat(statsMax).Select(stat => stat.Type).Distinct()
        select new StatMessage((int)type, statsMin.First(stat => stat.Type == type).Value, statsMax.First(stat => stat.Type == type).Value);
}
