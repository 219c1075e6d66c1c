namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>Builds one piece of equipment from rolls, each a position in an interval that today's tables give.</summary>
    /// <remarks>Only the rolls are saved, so a change of balance reaches the pieces that players own at their next login.</remarks>
    private abstract class BaseItemBuilder(IStuff stuff, string key, int blacksmithLevel)
    {
        /// <summary>The roll of a base stat that the tables gave a piece after it was made.</summary>
        private const decimal RollOfNewBaseStat = 0.9m;

        private const decimal SmallestStat = 0.01m;

        private readonly EquipmentIndex index = EquipmentIndex.Of(stuff);
        private readonly List<FStatInfo> baseStats = [];
        private readonly List<FAffixInfo> affixes = [];
        private int naniteId;

        protected IStuff Stuff => stuff;

        protected string Key => key;

        /// <summary>The stats that every piece of this key has, with their table amounts.</summary>
        protected abstract (StatType Stat, int Amount)[] BaseAmounts { get; }

        public EquipmentItem CreateCustom(IEnumerable<AffixInfo> configured, IdGenerator idGenerator)
        {
            FillBaseStats();
            FillAffixes(configured);
            return CreateItem(idGenerator.GenerateItemId(), SummStats());
        }

        public EquipmentItem LoadFromSave(
            ulong id, bool isLocked, int mercy, IEnumerable<BaseStatRoll> baseRolls, IEnumerable<AffixInfo> savedAffixes, string? naniteKey)
        {
            FillBaseStats(baseRolls);
            FillAffixes(savedAffixes);
            ApplyNanite(naniteKey);
            return CreateItem(id, SummStats(), isLocked, mercy);
        }

        public EquipmentItem LoadReliquaryFromSave(ulong id, bool isLocked, IReadOnlyDictionary<StatType, decimal> stats) =>
            CreateItem(id, stats, isLocked, isReliquary: true);

        public EquipmentItem Reforge(EquipmentItem source, string? naniteKey, Random random)
        {
            FillBaseStats();
            FillAffixes(AffixesAfterReforge(source.Affixes, random));
            ApplyNanite(naniteKey);
            RollsAffixes(random, source.MercyPoints);
            return CreateItem(source.Id, SummStats(), source.IsLocked, source.MercyPoints + 1);
        }

        protected static IEnumerable<T> PickOneOfEachSlot<T>(IEnumerable<T> rows, Random random) where T : IAffixSlotTable =>
            rows.GroupBy(row => row.SlotNumber).Select(slot => slot.GetRandomValue(random));

        protected abstract Identity Identify();

        protected virtual IEnumerable<AffixInfo> AffixesAfterReforge(IReadOnlyList<AffixInfo> present, Random random) => present;

        protected EquipmentItem CreateRolled(IEnumerable<AffixInfo> drawnAffixes, Random random, IdGenerator idGenerator)
        {
            FillBaseStats();
            FillAffixes(drawnAffixes);
            RollsAffixes(random, mercyPoints: 0);
            return CreateItem(idGenerator.GenerateItemId(), SummStats());
        }

        // No lambda: a login comes here for every stat of every piece.
        private static int IndexOf(List<(StatType Stat, int Amount)> rows, StatType stat)
        {
            for (int i = 0; i < rows.Count; i++)
            {
                if (rows[i].Stat == stat) return i;
            }

            return -1;
        }

        private FStatInterval IntervalOf(StatType stat, int amount) => index.IntervalOf(stat, amount, blacksmithLevel);

        private void FillBaseStats()
        {
            foreach ((StatType stat, int amount) in BaseAmounts)
                baseStats.Add(new FStatInfo(IntervalOf(stat, amount), new BaseStatRoll(stat, 0)));
        }

        private void FillBaseStats(IEnumerable<BaseStatRoll> savedRolls)
        {
            // Each row is used once: a key with two rows of one stat must come back with both amounts.
            List<(StatType Stat, int Amount)> unmatched = [.. BaseAmounts];
            foreach (BaseStatRoll roll in savedRolls)
            {
                int position = IndexOf(unmatched, roll.Stat);
                if (position < 0) continue;

                baseStats.Add(new FStatInfo(IntervalOf(roll.Stat, unmatched[position].Amount), roll));
                unmatched.RemoveAt(position);
            }

            foreach ((StatType stat, int amount) in unmatched)
                baseStats.Add(new FStatInfo(IntervalOf(stat, amount), new BaseStatRoll(stat, RollOfNewBaseStat)));
        }

        private void FillAffixes(IEnumerable<AffixInfo> records)
        {
            foreach (AffixInfo record in records)
            {
                if (index.Affixes.TryGetValue(record.AffixId, out EquipmentAffix? row))
                    affixes.Add(new FAffixInfo(IntervalOf(row.BonusType, row.BonusAmount), record));
            }
        }

        private void ApplyNanite(string? naniteKey)
        {
            if (string.IsNullOrEmpty(naniteKey)) return;

            naniteId = stuff.Get<CraftNaniteKeys>().Row(naniteKey).Id;
            foreach (CraftNaniteEffects effect in stuff.Get<CraftNaniteEffects>().WithKey(naniteKey))
            {
                for (int i = 0; i < affixes.Count; i++)
                    affixes[i] = affixes[i] with { Interval = Under(effect, affixes[i].Interval) };
                for (int i = 0; i < baseStats.Count; i++)
                    baseStats[i] = baseStats[i] with { Interval = Under(effect, baseStats[i].Interval) };
            }

            static FStatInterval Under(CraftNaniteEffects effect, FStatInterval interval) =>
                interval.StatType == effect.StatAffected ? interval.ApplyMultiplier(effect.Effect) : interval;
        }

        private void RollsAffixes(Random random, int mercyPoints)
        {
            CraftStruct craft = stuff.GlobalVariables.Craft;
            decimal floor = Math.Min(mercyPoints, craft.ReforgeMercyPointAmountMax) * craft.ReforgeMercyPointBonus / 100;

            for (int i = 0; i < affixes.Count; i++)
                affixes[i] = affixes[i] with { Info = affixes[i].Info with { Roll = NextRoll() } };
            for (int i = 0; i < baseStats.Count; i++)
                baseStats[i] = baseStats[i] with { Info = baseStats[i].Info with { Roll = NextRoll() } };

            decimal NextRoll() => Mathf.Lerp(floor, 1, (decimal)random.NextDouble());
        }

        private Dictionary<StatType, decimal> SummStats()
        {
            Dictionary<StatType, decimal> sums = new(affixes.Count + baseStats.Count);
            foreach ((FStatInterval interval, AffixInfo affix) in affixes)
                sums.CreateOrAdd(interval.StatType, interval.GetValue(affix.Roll));
            foreach ((FStatInterval interval, BaseStatRoll stat) in baseStats)
                sums.CreateOrAdd(interval.StatType, interval.GetValue(stat.Roll));

            foreach ((StatType stat, decimal sum) in sums)
            {
                if (sum < SmallestStat) sums.Remove(stat);
                else sums[stat] = decimal.Truncate(sum);
            }

            return sums;
        }

        private EquipmentItem CreateItem(
            ulong id, IReadOnlyDictionary<StatType, decimal> stats, bool isLocked = false, int mercy = 0, bool isReliquary = false)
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
                NaniteId = naniteId,
                BSLevel = blacksmithLevel,
                Affixes = affixes.Select(affix => affix.Info).ToArray(),
                BaseStats = baseStats.Select(stat => stat.Info).ToArray(),
            };
        }

        /// <summary>All about a piece that no roll changes.</summary>
        protected readonly record struct Identity(
            EquipmentSlotEnum Slot, string Type, RarityEnum Rarity, bool IsUnique, string Perk, string GraphicsKey, string ReforgeRecipe);

        private readonly record struct FStatInfo(FStatInterval Interval, BaseStatRoll Info);

        private readonly record struct FAffixInfo(FStatInterval Interval, AffixInfo Info);
    }
}
