/*
 * Creates a recruit from its message, with stats as ranges instead of fixed values. It reuses the
 * converters for stat values, skills and prices. Both hire prices must be present, because
 * GetPrice throws on null.
 */
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts messages about recruits to the client's recruits.</summary>
    public static class RecruitFactory
    {
        /// <summary>
        /// Each stat becomes a tuple of type, minimum and maximum; the constants go to the recruit
        /// with them.
        /// </summary>
        public static Recruit Create(Msg.RecruitMessage recruit, ICreatureConstants constants) => new(
            recruit.Id, recruit.ClassKey, recruit.AppearanceKey, (RarityEnum)recruit.Rarity, recruit.Name, (CharacterRoleEnum)recruit.Role,
            stats: recruit.Stats.Select(stat => ((StatType)stat.Type, (decimal)stat.Min, (decimal)stat.Max)), constants)
        {
            // A stat type may occur only once here, because ToStatValues throws on a repeated key.
            StatChances = HeroFactory.ToStatValues(recruit.StatChances),
            PowerMin = recruit.PowerMin,
            PowerMax = recruit.PowerMax,
            Skills = GenerateSkills(recruit.Skills),
            HirePriceSoft = PriceFactory.GetPrice(recruit.HirePriceSoft),
            HirePriceHard = PriceFactory.GetPrice(recruit.HirePriceHard),
        };
    }
}
