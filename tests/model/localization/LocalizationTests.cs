using Cinderlot.Engine.Platform;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Texts;

public sealed class LocalizationTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly Localization texts;

    public LocalizationTests()
    {
        var resources = Substitute.For<IResourceStore>();
        resources.Load<string>("BuiltinLocalization").Returns("Key,English,Russian\nok,Ok,Ладно\nwait,Wait,\nold,Old,Старое\n");
        texts = new Localization(resources, stage.Device);
        texts.InitBuiltinLocalization();

        Dictionary<string, string> files = new()
        {
            ["LocalizationItems.csv"] =
                "Key,English,Russian,_note\nold,New,,\nbolt,Nail,Гвоздь,x\nlines, a\\nb ,,\nof,\"{0}, of {1}\",,",
            ["LocalizationUI.csv"] = "Key,English,Russian\nbolt,Bolt,Болт",
        };
        texts.InitLocalizations(stage.RunUntil(LocalizationLoader.Load(name => Task.FromResult(files.GetValueOrDefault(name, "Key")))));
    }

    [Theory]
    [InlineData("Russian", "ok", "Ладно")]
    [InlineData("Russian", "wait", "Wait")]
    [InlineData("Russian", "old", "New")] // A downloaded English text replaces the built-in Russian one.
    [InlineData("Russian", "bolt", "Болт")] // The file that is loaded last takes precedence.
    [InlineData("_note", "bolt", "Bolt")]
    [InlineData("English", "lines", "a\r\nb")]
    [InlineData("English", "nothing", "#nothing#")]
    public void Texts_are_shown_in_the_selected_language_or_in_English_if_there_is_no_translation(
        string language, string key, string expected)
    {
        texts.SwitchToLocale(language);

        Assert.Equal(expected, texts.GetText(key));
    }

    [Theory]
    [InlineData("English", "1.5, of 13.50%")]
    [InlineData("Russian", "1,5, of 13,50%")]
    public void Numbers_are_formatted_for_the_selected_language(string language, string expected)
    {
        texts.SwitchToLocale(language);

        Assert.Equal(expected, texts.GetText("of", 1.5m, $"{0.135:P}"));
    }

    [Fact]
    public void Code_that_was_already_running_uses_the_new_number_format_after_a_change_of_the_language()
    {
        texts.SwitchToLocale("English");
        ExecutionContext login = ExecutionContext.Capture()!;
        texts.SwitchToLocale("Russian");

        ExecutionContext.Run(login, _ => Assert.Equal("1,5", $"{1.5}"), null);
    }

    [Fact]
    public void If_an_argument_of_a_text_is_missing_the_error_contains_the_text_key()
    {
        Assert.Equal("1, of 2", texts.GetText("of", 1, 2));
        Assert.StartsWith("Locale 'of' has invalid format", Assert.Throws<LocaleFormatException>(() => texts.GetText("of", 1)).Message);
    }

    public void Dispose() => stage.Dispose();
}
