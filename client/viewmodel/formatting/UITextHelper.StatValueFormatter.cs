using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel;

public static partial class UITextHelper
{
    /// <summary>Formats the value or range of a stat. The format depends on the group of the stat.</summary>
    public static class StatValueFormatter
    {
        public static string Format(IStatViewModel stat) => Format(stat.Value.Value, stat.Value.Value, stat.Group);

        public static string Format(IStatIntervalBaseViewModel interval) =>
            Format(interval.Min.Value, interval.Max.Value, (interval as IStatIntervalViewModel)?.Group ?? StatGroup.Flat);

        public static string Format(decimal min, decimal max, StatGroup group)
        {
            if (group == StatGroup.Nanite)
                return min == max ? FormatNaniteVaue(min) : throw new NotImplementedException("Nanite interval stats");

            string text = (int)min == (int)max ? $"{(int)min}" : $"{(int)min} - {(int)max}";
            return group is StatGroup.Multiplier or StatGroup.Chance ? text + "%" : text;
        }

        /// <summary>Formats a factor as a change in percent: 1.25 becomes +25%.</summary>
        public static string FormatNaniteVaue(decimal value)
        {
            string percent = $"{(int)((value - 1) * 100)}%";
            return value switch
            {
                > 1 => ("+" + percent).Color(UIColors.Green),
                < 1 => percent.Color(UIColors.Red),
                _ => percent,
            };
        }
    }
}
