/*
 * Builds a hero from its message in two steps: the constructor takes the lasting data, and a
 * HeroLevel is then applied to the finished object. GetLevel is separate, so the level part can
 * also be read from a message without building a hero. ToStatValues turns number-keyed values into
 * stat-keyed ones and also serves the recruits.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts messages about heroes to the client's heroes. Each call creates a new object.</summary>
    public static class HeroFactory
    {
        public static Hero Create(Msg.HeroResponse message, ICreatureConstants constants)
        {
            // The items go directly to the equipment and talisman converters, which do not look at
            // the type in the item message. The slot keys must be unique, because ToDictionary
            // throws on a repeated one.
            var data = new CreatureData(message.Id, message.Key, message.Name, message.BaseStats.Select(StatFactory.Create))
            {
                AppearanceKey = message.ApperanceKey,
                Rarity = (RarityEnum)message.Rarity,
                Role = (CharacterRoleEnum)message.Role,
                Skills = GenerateSkills(message.Skills),
                Equipment =
                    message.Equipment.ToDictionary(slot => slot.Key, IEquipmentItem (slot) => ItemFactory.GetEquipmentItem(slot.Value)),
                Talismans =
                    message.Talisman.ToDictionary(slot => slot.Key, ITalismanItem (slot) => ItemFactory.GetTalismanItem(slot.Value)),
            };
            var hero = new Hero(data, constants, message.Health, ToStatValues(message.CoeffsPower))
            {
                MasterLevelValue = message.MasterLevel,
                ClassWeapon = message.ClassWeapon,
                SelectedTacticId = message.SelectedTactic,
                TalismanCountValue = message.TalismanCount,
            };
            // The level data is not set in the initializer above, so without this call the hero
            // would be returned without it.
            GetLevel(message).ApplyTo(hero);
            return hero;
        }

        /// <summary>
        /// FindPrice is used here because a hero may have no next level; the cost is then null,
        /// where GetPrice would throw.
        /// </summary>
        public static HeroLevel GetLevel(Msg.HeroResponse hero) => new(
            hero.Level, hero.LevelWithoutMasterLevelClasses, hero.IsMaxLevel, hero.MasterLevelUpgradeRequired,
            PriceFactory.FindPrice(hero.NextLevelUpCost));

        /// <summary>
        /// A repeated key throws here; the values are not added up.
        /// </summary>
        public static Dictionary<StatType, decimal> ToStatValues(IEnumerable<KeyValuePair<int, Msg.DecimalValue>> values) =>
            values.ToDictionary(entry => (StatType)entry.Key, decimal (entry) => entry.Value);
    }
}
