using NSubstitute;

namespace Cinderlot.Client.View.Tests;

/// <summary>Opens one window on a stage, with the texts of the game. The test fails if the window logs an error.</summary>
/// <example><code>
/// using var test = new TestWindow("MessageWindow", bind => bind.BindInstance(viewModel));
/// test.Stage.Tap("ok");
/// test.Stage.Picture("message");
/// </code></example>
internal sealed class TestWindow : IDisposable
{
    private static readonly Lazy<SimpleTree> GameTexts = new(() => LocalizationLoader
        .Load(file => Task.FromResult(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "GameData", file)))).Result);

    private readonly List<string> errors = [];

    /// <param name="layout">The name of the layout file.</param>
    /// <param name="bind">Binds the window's view-model and its other dependencies.</param>
    public TestWindow(string layout, Action<Installer> bind)
    {
        Stage.Logger.Received += (text, stackTrace, type) =>
        {
            if (type is not (LogType.Log or LogType.Warning)) errors.Add($"{text}\n{stackTrace}");
        };
        Stage.Start(null, Installer.Of(BindServices), Installer.Of(bind));
        Get<ILocalizationInternal>().InitBuiltinLocalization();
        Get<ILocalizationInternal>().InitLocalizations(GameTexts.Value);

        Stage.Resources.Open(layout);
        Stage.RunFor(0.2);
    }

    public Stage Stage { get; } = new(new() { Content = GameStage.Content });

    public ISoundManagerReceiver Sounds { get; } = Substitute.For<ISoundManagerReceiver>();

    public T Get<T>() where T : notnull => Stage.Container.Resolve<T>();

    public void SetLanguage(string language)
    {
        Get<ILocalizationInternal>().SwitchToLocale(language);
        Stage.RunFrames();
    }

    public void Dispose()
    {
        Stage.Dispose();
        Assert.Empty(errors);
    }

    private void BindServices(Installer services)
    {
        services.Bind<Localization>().AsAllContracts();
        services.BindInstance(Sounds);
    }
}
