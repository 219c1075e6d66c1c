/*
 * Checks how numbers, counted nouns, stats and durations are turned into text. Most cases compare
 * a value with its exact text; the expected separators and abbreviations depend on the culture,
 * which is therefore set before each case.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using NSubstitute;

namespace Cinderlot.Client.ViewModel.Tests.Formatting;

public class FormattingTests
{
    /// <summary>
    /// xUnit creates a new instance for each case, so every case starts with the invariant culture,
    /// whatever the machine uses.
    /// </summary>
    public FormattingTests() => CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

    /// <summary>
    /// Shortening starts above 9999 and cuts off after three digits: 12,399 becomes 12.3K, and
    /// 1,005,000 becomes 1M because its first decimals are zeros. Above billions there is no larger
    /// unit, hence 1234B.
    /// </summary>
    [Theory]
    [InlineData(0.7f, "0")]
    [InlineData(9999.9f, "9999")]
    [InlineData(12_399, "12.3K")]
    [InlineData(-12_345, "-12.3K")]
    [InlineData(999_999, "999K")]
    [InlineData(1_005_000, "1M")]
    [InlineData(1_234_567_890, "1.23B")]
    [InlineData(1_234_567_890_123, "1234B")]
    public void A_large_number_is_shortened_and_never_rounded_up(float number, string expected) =>
        Assert.Equal(expected, UITextHelper.NumberFormatter.Format(number));

    [Theory]
    [InlineData(999, "999", "999")]
    [InlineData(9_999, "9999", "9999")]
    [InlineData(48_212, "48,2 тыс.", "48 212")]
    [InlineData(1_000_000, "1 млн", "1 млн")]
    [InlineData(2_500_000_000, "2,5 млрд", "2,5 млрд")]
    public void In_Russian_the_brief_number_format_abbreviates_millions_but_not_thousands(float number, string expected, string brief)
    {
        new GameCulture().SetLanguage("Russian");

        // Non-breaking spaces are replaced, so that the expected texts can be written with
        // ordinary ones.
        Assert.Equal(expected, UITextHelper.NumberFormatter.Format(number).Replace('\u00A0', ' '));
        Assert.Equal(brief, UITextHelper.NumberFormatter.FormatBriefly(number).Replace('\u00A0', ' '));
    }

    [Theory]
    [InlineData(1, "gem самоцвет")]
    [InlineData(3, "gems самоцвета")]
    [InlineData(12, "gems самоцветов")]
    [InlineData(21, "gems самоцвет")]
    [InlineData(12_301, "gems самоцветов")]
    public void A_noun_after_a_number_has_the_correct_plural_form(int count, string expected)
    {
        var localization = Substitute.For<ILocalization>();
        // Successive calls get successive values: the first name uses the English forms and the
        // second the Russian ones. This works only if each name reads the text once.
        localization.GetText("gem_counted").Returns("gem|gems", "самоцвет|самоцвета|самоцветов");

        Assert.Equal(
            expected, $"{Helper.GetCountedName(localization, "gem", count)} {Helper.GetCountedName(localization, "gem", count)}");
    }

    /// <summary>
    /// Numbers below 10,000 and negative ones stay as they are; 10,199 keeps 101 and becomes
    /// 10,100.
    /// </summary>
    [Theory]
    [InlineData(9_999, 9_999)]
    [InlineData(10_199, 10_100)]
    [InlineData(9_999_999, 9_990_000)]
    [InlineData(-10_199, -10_199)]
    [InlineData(10_099_999_999, 10_000_000_000)]
    public void Large_numbers_are_rounded_down_to_their_first_three_digits(
        long number, long expected) =>
        Assert.Equal(expected, Helper.RoundLargeNumbers(number));

    /// <summary>
    /// Zero has no Roman numeral and gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(4000, "4000")]
    public void Numbers_above_3999_are_not_shown_as_Roman_numerals(int number, string expected) =>
        Assert.Equal(expected, UITextHelper.ToRoman(number));

    /// <summary>
    /// Flat values lose their decimals, so 5.9 and 5.2 merge into one 5. A nanite value is a
    /// factor: 0.8 means 20% less.
    /// </summary>
    [Theory]
    [InlineData(5.9, 5.2, StatGroup.Flat, "5")]
    [InlineData(5, 9, StatGroup.Chance, "5 - 9%")]
    [InlineData(0.8, 0.8, StatGroup.Nanite, "<color=#BB1000>-20%</color>")]
    public void The_format_of_a_stat_depends_on_the_group_of_the_stat_such_as_chances_or_nanites(
        decimal min, decimal max, StatGroup group, string expected) =>
        Assert.Equal(expected, UITextHelper.StatValueFormatter.Format(min, max, group));

    /// <summary>
    /// Two hours and seven seconds give "2h", because the second unit, minutes, is zero and
    /// trimmed. From one day on, the clock form drops the seconds.
    /// </summary>
    [Theory]
    [InlineData("00:00:59", "59s", "00:59")]
    [InlineData("00:59:05", "59m 5s", "59:05")]
    [InlineData("02:00:07", "2h", "02:00:07")]
    [InlineData("1.03:30:00", "1d 3h", "01.03:30")]
    public void The_compact_form_of_a_duration_contains_at_most_its_two_largest_units(string duration, string compact, string clock)
    {
        TimeSpan time = TimeSpan.Parse(duration);

        Assert.Equal(compact, Helper.GetTimeText(["d", "h", "m", "s"], time, trimSecondValueIfZero: true));
        // The clock text contains markup, which is removed before the comparison.
        Assert.Equal(clock, Regex.Replace(Helper.GetTimeText(time), "<.*?>", ""));
    }
}
