using Cinderlot.Engine.Text;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Tests;

public sealed class TextTests
{
    [Theory]
    [InlineData("a<color=#FF0000>b</color>c", "a|b #FF0000|c")]
    [InlineData("<color=\"red\">a<color=white>b</color>c", "a red|b white|c red")]
    [InlineData("<size=60><b>a</size>b</b></b>c", "a 60 bold|b bold|c")]
    [InlineData("<mspace=0.55em>1</mspace><size=27,5>2", "1 0.55em|2 27.5")]
    [InlineData("<sprite name=power><sprite name=\"soft\"/>", "[power]|[soft]")]
    [InlineData("<sprite=0> <sprite=0/>", "[0]| |[0]")]
    [InlineData("<sprite name=\"x\" color=\"#112233\"><sprite name=\"x\" color=#445566 tint>", "[x #112233]|[x #445566]")]
    [InlineData("1 < 2 <bold> <i>x</i> <color", "1 < 2 <bold> <i>x</i> <color")]
    public void Text_tags_may_be_unclosed_or_unquoted_and_unknown_tags_are_shown_as_text(string text, string expected)
    {
        Assert.Equal(expected, string.Join('|', RichText.Parse(text).Select(Describe)));

        static string Describe(TextRun run) => run.Sprite is not null
            ? $"[{$"{run.Sprite} {run.SpriteColor}".Trim()}]"
            : run.Text + FormattableString.Invariant($"{(run.Style.Color is null ? "" : " ")}{run.Style.Color}")
                + FormattableString.Invariant($"{run.Style.Size: 0.#;;''}{run.Style.Pitch: 0.##em;;''}{(run.Style.Bold ? " bold" : "")}");
    }

    [Theory]
    [InlineData("10 - 35%", "10–35%")]
    [InlineData("270-330, 9.5%-12%", "270–330, 9.5%–12%")]
    [InlineData("12 тыс.-1,5 млн", "12 тыс.–1,5 млн")]
    [InlineData("-20% x24 (x3)", "−20% ×24 (×3)")]
    [InlineData("- 15%", "−15%")]
    [InlineData("+ 500", "+500")]
    [InlineData("armour / (armour + 100)", "armour / (armour + 100)")]
    [InlineData("2026-12-28, lot-12-5, Form7-2, max3", "2026-12-28, lot-12-5, Form7-2, max3")]
    public void Numbers_are_shown_with_correct_dashes_and_minus_and_multiplication_signs(string written, string printed) =>
        Assert.Equal(printed.Replace(" тыс", "\u00A0тыс"), NumberTypography.Apply(written.Replace(" тыс", "\u00A0тыс")));

    [Theory]
    [InlineData(1.0f, 40, false)]
    [InlineData(0.9f, 36, false)]
    [InlineData(0.7f, 32, true)]
    public void Text_that_is_too_wide_shrinks_to_at_most_four_fifths_and_is_then_cut_off(float shareOfItsWidth, float size, bool cut)
    {
        using var test =
            TestStage.WithLayout("<Text name='a' fontSize='40' size='100' text='Вылечить &lt;sprite name=soft> всех' />");
        var label = test.Get<TextLabel>("a");

        label.RectTransform.SetSize(Axis.Horizontal, label.PreferredWidth * shareOfItsWidth);

        Assert.Equal((size, cut), (label.FittedFontSize, label.IsCut));
    }

    [Theory]
    [InlineData("one two three", "one two|three")]
    [InlineData("one two — three", "one|two —|three")]
    [InlineData("onetwothreefour", "onetwoth|reefour")]
    [InlineData("два в море", "два|в море")]
    [InlineData("a one-way b", "a|one-way|b")]
    public void No_line_ends_with_a_one_letter_word_or_starts_with_a_dash(string text, string lines) =>
        Assert.Equal(lines.Split('|'), LineBreaker.Break(GlyphsOf(text), width: 80).Select(line => text[line.Start..line.End]));

    [Theory]
    [InlineData("Nobody sits in there and drives well at all", "Nobody sits in there|and drives well at all")]
    [InlineData("Nobody sits there. It never drives well alone.", "Nobody sits there. It never|drives well alone.")]
    public void Centred_lines_of_text_have_similar_lengths(string text, string lines) =>
        Assert.Equal(lines.Split('|'), LineBreaker.BreakEvenly(GlyphsOf(text), width: 400).Select(line => text[line.Start..line.End]));

    [Theory]
    [InlineData("Она смотрит долго на дорогу из песка", "Она смотрит долго|на дорогу из песка")]
    [InlineData("Она посмотрит не на дорогу песка", "Она посмотрит|не на дорогу песка")]
    [InlineData("Она смотрит долго на дорогу длинного пути", "Она смотрит долго на|дорогу длинного пути")] // avoids a third line
    [InlineData("Она смотрит долго на\nдорогу из песка", "Она смотрит долго на|дорогу из песка")]
    [InlineData("Выехали на противотуманных", "Выехали на|противотуманных")] // avoids a very short first line
    public void A_short_preposition_moves_to_the_next_line_with_its_noun_if_there_is_room(string text, string lines) =>
        Assert.Equal(lines.Split('|'), Paragraph(text));

    [Theory]
    [InlineData("Nobody sits in there and drives well", "Nobody sits in there|and drives well")]
    [InlineData("Nobody sits in there alone", "Nobody sits in|there alone")]
    [InlineData("Nobody extraordinary alone", "Nobody extraordinary|alone")]
    [InlineData("Nobody sits in there\nalone", "Nobody sits in there|alone")]
    public void The_last_line_of_a_paragraph_has_more_than_one_word_if_possible(string text, string lines) =>
        Assert.Equal(lines.Split('|'), Paragraph(text));

    [Theory]
    [InlineData("ellipsis", "[a] quest_12", "[a] qu…")]
    [InlineData("ellipsisInKey", "[a] quest_12", "[a] …12")]
    [InlineData("ellipsisInKey", "quest_12", "…est_12")]
    [InlineData("ellipsisInKey", "quest_12 ", "…_12 ")]
    [InlineData("ellipsisInKey", "[a] 12", "[a] 12")]
    public void A_long_key_is_shortened_at_its_start(string overflow, string text, string seen)
    {
        using var test = TestStage.WithLayout($"<Text name='a' fontSize='20' autoSize='false' overflow='{overflow}' text='{seen}' />");
        var label = test.Get<TextLabel>("a");
        label.RectTransform.SetSize(Axis.Horizontal, label.PreferredWidth + 1);
        test.Stage.Display.Render();
        using SKBitmap expected = test.Stage.Display.Frame.Copy();

        label.Text = text;

        test.Stage.Display.Render();
        Assert.InRange(ImageComparison.WorstDifference(expected, test.Stage.Display.Frame, tile: 2), 0, 8);
    }

    [Theory]
    [InlineData("11 22", 1)]
    [InlineData("11 22 3", 2)]
    [InlineData("11111 22222", 2)]
    [InlineData("11111111111", 3)]
    [InlineData("1\n\n2", 3)]
    [InlineData("1<size=40>2", 2)]
    public void A_paragraph_breaks_at_spaces_or_within_a_word_that_is_too_long(string text, int lineHeights)
    {
        using var test = TestStage.WithLayout("<Text name='a' style='paragraph' fontSize='20' lineHeight='30' width='100' />");
        var label = test.Get<TextLabel>("a");

        label.Text = "<mspace=1em>" + text;

        Assert.Equal(lineHeights * 30, label.PreferredHeight);
    }

    [Fact]
    public void Tags_and_numbers_in_a_text_that_a_player_has_typed_are_shown_unchanged()
    {
        using var test = TestStage.WithLayout(
            "<Text name='a' fontSize='20' readsTags='false' text='1 &lt;size=90>a&lt;/size> x99 1-2 2 - 3' />");
        var label = test.Get<TextLabel>("a");
        float width = label.PreferredWidth;

        label.ReadsTags = true;
        label.FontSize = 50;
        label.Text = "<size=20>" + TextLabel.AsTyped(label.Text);

        Assert.Equal(width, label.PreferredWidth);
    }

    [Fact]
    public void A_displayed_time_always_has_the_same_width()
    {
        using var test = TestStage.WithLayout("<Text name='a' style='number' fixedDigits='true' />");
        var clock = test.Get<TextLabel>("a");

        Assert.Single(((string[])["11:11", "08:08", "<mspace=0.2em>08</mspace>:<mspace=0.2em>08</mspace>"]).Select(WidthOf).Distinct());

        float WidthOf(string time)
        {
            clock.Text = time;
            return clock.PreferredWidth;
        }
    }

    [Fact]
    public void An_unknown_image_in_a_text_is_shown_as_a_placeholder_and_logged_once()
    {
        using var test = TestStage.WithLayout("<Text text='&lt;sprite name=nothing>&lt;sprite name=nothing>&lt;sprite name=hard_big>' />");
        test.Stage.Display.Render();

        Assert.Equal(["The image \"text/nothing\" does not exist"], test.LogMessages);
        test.LogMessages.Clear();
    }

    private static IEnumerable<string> Paragraph(string text) =>
        LineBreaker.BreakWithoutOrphan(GlyphsOf(text), width: 200).Select(line => text[line.Start..line.End]);

    private static List<Glyph> GlyphsOf(string text) =>
        [.. text.Select((letter, i) => new Glyph(letter, null!, 0, Size: 10, Advance: 10, 0, null, i))];
}
