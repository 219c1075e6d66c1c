namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>The values that one stat of one piece can take: the table amount, widened, and raised by the blacksmith.</summary>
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

        /// <summary>The value at a roll; rolls outside 0 to 1 count as the nearer end.</summary>
        public decimal GetValue(decimal roll) => Mathf.Lerp(Min, Max, roll);

        /// <summary>The roll that would give a value, below 0 or above 1 for one outside.</summary>
        public decimal GetRoll(decimal value) => (value - Min) / (Max - Min);

        /// <summary>A copy with both ends multiplied: intervals are shared, and never change.</summary>
        public FStatInterval ApplyMultiplier(decimal multiplier) => this with { Min = Min * multiplier, Max = Max * multiplier };

        public string GetDetalString(decimal roll) => FormattableString.Invariant($"{StatType} {Amount} ({GetValue(roll):0.00})");

        public override string ToString() => FormattableString.Invariant($"{Min}/{Max}");
    }

    /// <summary>The interval of one affix, by which the flat stats of old saves are turned into rolls.</summary>
    public sealed class FAffixInterval(EquipmentAffix affix, IReadOnlyList<BlacksmithDataTable> bsBonuses, decimal deviation)
    {
        public EquipmentAffix Affix { get; } = affix;

        public FStatInterval Interval { get; } = new(affix.BonusAmount, affix.BonusType, deviation, bsBonuses);

        public StatType StatType => Interval.StatType;

        /// <summary>The rarity with which the affix's key ends, else common.</summary>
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
