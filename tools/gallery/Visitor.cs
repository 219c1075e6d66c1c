using System.Xml.Linq;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.ViewModel.StandIns;
using Cinderlot.Engine;

namespace Cinderlot.Gallery;

/// <summary>A veteran who stands before any window without the taps that lead there.</summary>
internal sealed class Visitor : IDisposable
{
    private static readonly string PictureFolder = Path.Combine(ContentLibrary.GameFolder, "..", "artifacts", "pictures", "gallery");

    private readonly TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(10));

    /// <summary>Every window that the game can open and that is built.</summary>
    public IReadOnlyList<Exhibit> Exhibits => field ??=
    [
        .. game.Get<IReadOnlyList<DefaultState>>()
            .Where(place => place is not (ISceneLoadingState or TestState or GameLoadState or CloseConnectionState))
            .SelectMany(ExhibitsIn)
            .DistinctBy(exhibit => exhibit.Name)
            .OrderBy(exhibit => exhibit.Distance),
    ];

    public Stage Stage => game.Stage;

    public void Dispose() => game.Dispose();

    /// <param name="name">That of the state, of its view, or of the layout with the view.</param>
    public Exhibit? Find(string name)
    {
        if (Exhibits.FirstOrDefault(each => IsSame(each.Name, name) || IsSame(each.Name, name.Replace("State", ""))) is { } byState)
            return byState;

        string viewName = FindViewOfLayout(name) ?? name;
        foreach (IGrouping<int, Exhibit> scene in Exhibits.GroupBy(exhibit => exhibit.Distance))
        {
            if (scene.Key > 0) GoTo(scene.First().Place);
            if (scene.FirstOrDefault(IsShownByView) is { } byView) return byView;
        }

        return null;

        bool IsShownByView(Exhibit exhibit)
        {
            DefaultState place = StateOf(exhibit.Place);
            INestedState? window = (place as NestingState)?.States.OfType<INestedState>().First(state => state.GetType() == exhibit.Window);
            return Stage.ViewsFor((IState?)window ?? place, place).Any(view => IsSame(view.GetType().Name, viewName));
        }
    }

    public void Open(Exhibit exhibit)
    {
        GoTo(exhibit.Place);
        if (exhibit.Window is { } window && game.Window!.GetType() != window)
        {
            var back = new BackStateLayerArgs(game.Window.GetType(), layer: 2);
            ((StateMachine)game.Get<INestedStateMachine>()).Jump(window, back);
        }

        game.Settle();
        Stage.RunFor(0.5);
    }

    /// <summary>Draws what is on the screen, in both languages and two sizes.</summary>
    public void Draw(string name)
    {
        foreach (string language in (string[])["Russian", "English"])
        {
            game.Get<ISettingsModel>().SetLanguage(language);
            foreach ((string size, int width) in ((string, int)[])[("-half", 540), ("", 1080)])
            {
                Stage.Display.Resize(width, width * 16 / 9);
                Stage.RunFor(0.2);
                Stage.Display.SavePicture(Path.Combine(PictureFolder, $"{name}-{language}{size}.png"));
            }
        }

        game.Host.CheckLog();
    }

    private static IEnumerable<Exhibit> ExhibitsIn(DefaultState place)
    {
        if (place is not NestingState nesting) return [new Exhibit(place.GetType(), null)];

        return nesting.States
            .Where(window => window is not (IExitState or IStepState) && StandIn.Find(window, place) is null)
            .Select(window => new Exhibit(place.GetType(), window.GetType()));
    }

    private static string? FindViewOfLayout(string name)
    {
        string folder = Path.Combine(ContentLibrary.GameFolder, "layouts");
        string? file = Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .FirstOrDefault(each => IsSame(Path.GetFileNameWithoutExtension(each), name));
        return file is null ? null : XDocument.Load(file).Root?.Attribute("view")?.Value;
    }

    private static bool IsSame(string name, string other) => name.Equals(other, StringComparison.OrdinalIgnoreCase);

    private DefaultState StateOf(Type place) => game.Get<IReadOnlyList<DefaultState>>().First(state => state.GetType() == place);

    private void GoTo(Type place)
    {
        if (game.Place!.GetType() == place) return;

        if (place == typeof(BattleState)) new Battlefield(game).Attack("squad_litter");
        else if (place == typeof(MapState)) new Battlefield(game).Depart();
        else ((StateMachine)game.Get<IMainStateMachine>()).Jump(place);
        game.RunFrames(2);
    }
}
