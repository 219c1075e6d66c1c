using System.Collections.Immutable;
using System.Diagnostics;

namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>Creates equipment from rolls. A roll is a position between the minimum and the maximum in the current tables.</summary>
    /// <remarks>
    /// Except for reliquary items, the rolls are saved and not the stats. A change of the tables therefore also applies to existing items
    /// after the next login. Each login creates all items of a player again, so loading an item allocates as little memory as possible.
    /// </remarks>
    private abstract class BaseItemBuilder(IStuff stuff, string key, int blacksmithLevel)
    {
        /// <summary>
        /// The roll that an existing item gets for a base stat that was added to the tables later. Rolls are between 0 (minimum) and 1
        /// (maximum).
        /// </summary>
        private const decimal RollOfNewBaseStat = 0.9m;

        private readonly EquipmentIndex index = EquipmentIndex.Of(stuff);

        protected IStuff Stuff => stuff;

        protected string Key => key;

        /// <summary>The stats that all items with this key and rarity have, with their amounts from the tables.</summary>
        protected abstract (StatType Stat, int Amount)[] BaseAmounts { get; }

        public EquipmentItem CreateCustom(IEnumerable<AffixInfo> configured, IdGenerator idGenerator)
        {
            Rolls rolls = Unrolled(configured);
            return CreateItem(idGenerator.GenerateItemId(), rolls, SummStats(rolls));
        }

        /// <summary>
        /// Restores a saved item. The item uses the given arrays without copying them, so they must not be changed later. The tables must
        /// contain all affixes.
        /// </summary>
        public EquipmentItem LoadFromSave(
            ulong id, bool isLocked, int mercy, BaseStatRoll[] baseRolls, AffixInfo[] affixes, CraftNaniteKeys? nanite)
        {
            var rolls = new Rolls(MatchTable(baseRolls) ? baseRolls : AdaptToTable(baseRolls), affixes, nanite);
            return CreateItem(id, rolls, SummStats(rolls), isLocked, mercy);
        }

        public EquipmentItem LoadReliquaryFromSave(ulong id, bool isLocked, IReadOnlyDictionary<StatType, decimal> stats) =>
            CreateItem(id, new Rolls(BaseStats: [], Affixes: []), StatValue.ListOf(stats), isLocked, isReliquary: true);

        public EquipmentItem Reforge(EquipmentItem source, string? naniteKey, Random random)
        {
            Rolls rolls = Unrolled(AffixesAfterReforge(source.Affixes, random));
            if (!string.IsNullOrEmpty(naniteKey)) rolls = rolls with { Nanite = stuff.Get<CraftNaniteKeys>().Row(naniteKey) };
            RollsAffixes(rolls, random, source.MercyPoints);
            return CreateItem(source.Id, rolls, SummStats(rolls), source.IsLocked, source.MercyPoints + 1);
        }

        protected static IEnumerable<T> PickOneOfEachSlot<T>(IEnumerable<T> rows, Random random) where T : IAffixSlotTable =>
            rows.GroupBy(row => row.SlotNumber).Select(slot => slot.GetRandomValue(random));

        protected abstract Identity Identify();

        protected virtual IEnumerable<AffixInfo> AffixesAfterReforge(IReadOnlyList<AffixInfo> present, Random random) => present;

        protected EquipmentItem CreateRolled(IEnumerable<AffixInfo> drawnAffixes, Random random, IdGenerator idGenerator)
        {
            Rolls rolls = Unrolled(drawnAffixes);
            RollsAffixes(rolls, random, mercyPoints: 0);
            return CreateItem(idGenerator.GenerateItemId(), rolls, SummStats(rolls));
        }

        private Rolls Unrolled(IEnumerable<AffixInfo> affixes) => new(
            BaseStats: [.. BaseAmounts.Select(row => new BaseStatRoll(row.Stat, 0))],
            Affixes: [.. affixes.Where(affix => index.Affixes.ContainsKey(affix.AffixId))]);

        private bool MatchTable(BaseStatRoll[] rolls)
        {
            if (rolls.Length != BaseAmounts.Length) return false;

            for (int i = 0; i < rolls.Length; i++)
            {
                if (rolls[i].Stat != BaseAmounts[i].Stat) return false;
            }

            return true;
        }

        /// <summary>
        /// Returns one roll for each table row. Saved rolls are kept if their row still exists. New rows get a default roll.
        /// </summary>
        private BaseStatRoll[] AdaptToTable(BaseStatRoll[] savedRolls)
        {
            List<StatType> unmatched = [.. BaseAmounts.Select(row => row.Stat)];
            List<BaseStatRoll> kept = [];
            foreach (BaseStatRoll roll in savedRolls)
            {
                if (unmatched.Remove(roll.Stat)) kept.Add(roll);
            }

            return [.. kept, .. unmatched.Select(stat => new BaseStatRoll(stat, RollOfNewBaseStat))];
        }

        private void RollsAffixes(Rolls rolls, Random random, int mercyPoints)
        {
            CraftStruct craft = stuff.GlobalVariables.Craft;
            decimal floor = Math.Min(mercyPoints, craft.ReforgeMercyPointAmountMax) * craft.ReforgeMercyPointBonus / 100;

            foreach (ref AffixInfo affix in rolls.Affixes.AsSpan())
                affix = affix with { Roll = NextRoll() };
            foreach (ref BaseStatRoll stat in rolls.BaseStats.AsSpan())
                stat = stat with { Roll = NextRoll() };

            decimal NextRoll() => Mathf.Lerp(floor, 1, (decimal)random.NextDouble());
        }

        private ImmutableArray<StatValue> SummStats(Rolls rolls)
        {
            var sums = new StatSums(stackalloc StatValue[rolls.Affixes.Length + rolls.BaseStats.Length]);
            foreach (AffixInfo affix in rolls.Affixes)
            {
                EquipmentAffix row = index.Affixes[affix.AffixId];
                sums.Add(row.BonusType, IntervalOf(row.BonusType, row.BonusAmount, rolls.Nanite).GetValue(affix.Roll));
            }

            for (int i = 0; i < rolls.BaseStats.Length; i++)
            {
                (StatType stat, decimal roll) = rolls.BaseStats[i];
                sums.Add(stat, IntervalOf(stat, AmountOf(rolls.BaseStats, i), rolls.Nanite).GetValue(roll));
            }

            return sums.ToStats();
        }

        // Returns the amount in the tables for the base stat at this position. A key can have two rows with the same stat. The first roll
        // of this stat then belongs to the first row, and the second roll to the second.
        private int AmountOf(BaseStatRoll[] baseStats, int position)
        {
            StatType stat = baseStats[position].Stat;
            int taken = 0;
            foreach (BaseStatRoll earlier in baseStats.AsSpan(..position))
            {
                if (earlier.Stat == stat) taken++;
            }

            foreach ((StatType rowStat, int amount) in BaseAmounts)
            {
                if (rowStat == stat && taken-- == 0) return amount;
            }

            throw new UnreachableException($"{key} has more rolls of {stat} than rows");
        }

        private FStatInterval IntervalOf(StatType stat, int amount, CraftNaniteKeys? nanite)
        {
            FStatInterval interval = index.IntervalOf(stat, amount, blacksmithLevel);
            if (nanite is null) return interval;

            foreach (CraftNaniteEffects effect in stuff.Get<CraftNaniteEffects>().WithKey(nanite.Key))
            {
                if (effect.StatAffected == stat) interval = interval.ApplyMultiplier(effect.Effect);
            }

            return interval;
        }

        private EquipmentItem CreateItem(
            ulong id, Rolls rolls, ImmutableArray<StatValue> stats, bool isLocked = false, int mercy = 0, bool isReliquary = false)
        {
            Identity identity = Identify();
            return new EquipmentItem(id, key, identity.Type, stats, identity.Rarity, stuff.GlobalVariables.Car.EquipmentWeight, isLocked)
            {
                Slot = identity.Slot,
                IsUnique = identity.IsUnique,
                PerkKey = identity.Perk,
                GraphicsKey = identity.GraphicsKey,
                ReforgeRecipe = identity.ReforgeRecipe,
                IsReliquary = isReliquary,
                MercyPoints = mercy,
                NaniteId = rolls.Nanite?.Id ?? 0,
                BSLevel = blacksmithLevel,
                Affixes = rolls.Affixes,
                BaseStats = rolls.BaseStats,
            };
        }

        /// <summary>The properties that are the same for all items with the same key and rarity.</summary>
        protected readonly record struct Identity(
            EquipmentSlotEnum Slot, string Type, RarityEnum Rarity, bool IsUnique, string Perk, string GraphicsKey, string ReforgeRecipe);

        /// <summary>The properties that determine the stats of an item, in addition to its kind and the blacksmith's level.</summary>
        private readonly record struct Rolls(BaseStatRoll[] BaseStats, AffixInfo[] Affixes, CraftNaniteKeys? Nanite = null);
    }
}
