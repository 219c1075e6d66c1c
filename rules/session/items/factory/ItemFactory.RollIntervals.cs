namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>
    /// The possible values of one stat of an item: the amount from the table with a random deviation, multiplied by the blacksmith's bonus.
    /// </summary>
    public sealed record FStatInterval
    {
        public FStatInterval(decimal amount, StatType statType, decimal deviation, IReadOnlyList<BlacksmithDataTable> bsBonuses)
        {
            decimal factor = 1;
            for (int i = 0; i < bsBonuses.Count; i++)
            {
                if (bsBonuses[i].BonusType == statType) factor += bsBonuses[i].BonusAmount;
            }

            Amount = amount;
            StatType = statType;
            Min = amount * (1 - deviation) * factor;
            Max = amount * (1 + deviation) * factor;
        }

        public StatType StatType { get; }

        public decimal Amount { get; }

        public decimal Min { get; private init; }

        public decimal Max { get; private init; }

        /// <summary>Returns the value for a roll. Rolls below 0 count as 0, and rolls above 1 as 1.</summary>
        public decimal GetValue(decimal roll) => Mathf.Lerp(Min, Max, roll);

        /// <summary>Returns the roll that results in the value. It is below 0 or above 1 if the value is outside the interval.</summary>
        public decimal GetRoll(decimal value) => (value - Min) / (Max - Min);

        /// <summary>
        /// Returns a new interval with both limits multiplied. The original interval stays unchanged, because items share it.
        /// </summary>
        public FStatInterval ApplyMultiplier(decimal multiplier) => this with { Min = Min * multiplier, Max = Max * multiplier };

        public string GetDetalString(decimal roll) => FormattableString.Invariant($"{StatType} {Amount} ({GetValue(roll):0.00})");

        public override string ToString() => FormattableString.Invariant($"{Min}/{Max}");
    }

    /// <summary>The interval of one affix. It is used to convert the stats in old records to rolls.</summary>
    public sealed class FAffixInterval(EquipmentAffix affix, IReadOnlyList<BlacksmithDataTable> bsBonuses, decimal deviation)
    {
        public EquipmentAffix Affix { get; } = affix;

        public FStatInterval Interval { get; } = new(affix.BonusAmount, affix.BonusType, deviation, bsBonuses);

        public StatType StatType => Interval.StatType;

        /// <summary>The rarity at the end of the affix's key, or common if the key does not end with a rarity.</summary>
        public RarityEnum Rarity =>
            Enum.TryParse(Affix.Key.TrimEnd('_').Split('_')[^1], ignoreCase: true, out RarityEnum rarity) ? rarity : RarityEnum.Common;

        public decimal Min => Interval.Min;

        public decimal Max => Interval.Max;

        public decimal GetValue(decimal roll) => Interval.GetValue(roll);

        public decimal GetRoll(decimal value) => Interval.GetRoll(value);

        public bool IsContain(decimal value) => Min <= value && value <= Max;

        public string GetDetalString(decimal roll) =>
            FormattableString.Invariant($"[{Affix.Id}]{Affix.Key} {Affix.BonusAmount} ({GetValue(roll):0.00})");
    }
}
