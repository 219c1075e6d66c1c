using System.Xml.Linq;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Reward;

namespace Cinderlot.Gallery;

/// <summary>Runs the game of a rich player and opens its windows automatically.</summary>
internal sealed class GalleryGame : IDisposable
{
    public static string PictureFolder { get; } = Path.Combine(ContentLibrary.GameFolder, "..", "artifacts", "pictures", "gallery");

    private static readonly StringComparer AnyCase = StringComparer.OrdinalIgnoreCase;

    private static readonly IStuff Tables = TestWorld.EditedWithoutStory(TestWorld.ImmediateOffers);

    private readonly TestClient game;
    private readonly string language;

    /// <summary>Logs in a player who has unlocked all features and has active quests.</summary>
    public GalleryGame(string language)
    {
        this.language = language;
        var host = new TestHost(Tables) { WithScreens = true };
        game = host.AddClient().LogIn(seed => new RichPlayer(seed, host.Clock, speaksRussian: language == "Russian").Fill());
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Advance(TimeSpan.FromHours(1)); // special offers appear within an hour
        game.Get<IInputPlayerNameModel>().Accept("LotThirty");
        game.Settle();

        Dictionary<int, int> story = Enum.GetValues<Milestone>().Select(Milestones.StageOf).ToDictionary();
        game.Get<ITutorialModelInternal>().UpdateQuests(new QuestStages(new() { AdditionalStageInfo = { story } }), fromInit: true);

        var markers = game.Get<INewNotificationProvider>();
        markers.SetEntitiesDisplayed([.. markers.GetEntities(NewNotificationEntityEnum.Building).Select(building => building.Key)]);

        var quests = game.Get<IQuestManagerInternal>();
        quests.UpdateLog(new QuestLog(821, "quest_821_title", "quest_821_log_260", "location_greatplains"));
        quests.UpdateLogReward(821, [], [new(CurrencyEnum.Exp, 250)], [new(ResourceEnum.Scrap, 200)]);
        quests.UpdateLog(new QuestLog(1691, "quest_1691_title", "quest_1691_log_start", "location_craterlake"));
        quests.UpdateLogReward(1691, [], [new(CurrencyEnum.Soft, 300)], [new(ResourceEnum.Fuel, 40)]);
        game.Get<IQuestManager>().ChangeFavoriteQuest(821);
        game.Get<INpcWindowModelInternal>().UpdateQuests(
            [.. ((int[])[5001, 5003, 5005, 5007, 5009]).Select(quest => new QuestState(quest, QuestStateEnum.Available, quest < 5005))]);
    }

    /// <summary>The languages in which the gallery can save screenshots.</summary>
    public static IReadOnlyList<string> Languages { get; } = ["Russian", "English"];

    /// <summary>A sample price for confirmation dialogs that the gallery opens without a purchase.</summary>
    private static Price SamplePrice => new([new CurrencyPriceUnit(CurrencyEnum.Hard, 40)]);

    /// <summary>Every window that the game can open and that has a view.</summary>
    public IReadOnlyList<GalleryWindow> Windows => field ??=
    [
        .. game.Get<IReadOnlyList<DefaultState>>()
            .Where(place => place is not (ISceneLoadingState or TestState or CloseConnectionState))
            .SelectMany(WindowsIn)
            .OrderBy(entry => OpeningStates.GetValueOrDefault(entry.Window ?? entry.Place, entry.Place) == entry.Place ? 0 : 1)
            .DistinctBy(entry => entry.Window ?? entry.Place)
            .GroupBy(entry => entry.Name)
            .SelectMany(named => named.Count() == 1 ? named : named.Select(entry => entry with { Name = entry.LongName }))
            .OrderBy(entry => entry.Order),
    ];

    public Stage Stage => game.Stage;

    /// <summary>
    /// The game state in which the gallery opens each window. If several states can open the window, the first declared one is used.
    /// </summary>
    private Dictionary<Type, Type> OpeningStates => field ??=
        game.Get<IReadOnlyList<WindowInPlace>>()
            .DistinctBy(entry => entry.Window).ToDictionary(entry => entry.Window, entry => entry.Place);

    public bool IsGameRunning => game.Place is not GameLoadState;

    public void Dispose() => game.Dispose();

    /// <param name="name">The name of the state, its view or the layout with this view.</param>
    public GalleryWindow? Find(string name)
    {
        if (Windows.FirstOrDefault(each => IsSame(each.Name, name) || IsSame(each.Name, name.Replace("State", ""))) is { } byState)
            return byState;

        string viewName = FindViewOfLayout(name) ?? name;
        return FindWindowWith(viewName) ?? FindWindowWith(viewName, typeof(MapState)) ?? FindWindowWith(viewName, typeof(BattleState));
    }

    public void Open(GalleryWindow entry)
    {
        GoTo(WindowPreparation.StartOf(entry));
        if (entry.Window is { } window) Show(window);
        if (IsGameRunning) game.Settle();
        Stage.RunFor(0.5);
    }

    /// <summary>Saves screenshots of the open window in two sizes: 540 and 1080 pixels wide.</summary>
    public void Draw(string name)
    {
        foreach ((string size, int width) in ((string, int)[])[("-half", 540), ("", 1080)])
        {
            Stage.Display.Resize(width, width * 16 / 9);
            Stage.RunFor(0.2);
            Stage.Display.SavePicture(Path.Combine(PictureFolder, $"{name}-{language}{size}.png"));
        }

        game.Host.CheckLog();
    }

    private static IEnumerable<GalleryWindow> WindowsIn(DefaultState place)
    {
        if (place is not NestingState nesting) return [new GalleryWindow(place.GetType(), null)];

        return nesting.States
            .Where(window => window is not (IExitState or IStepState))
            .Select(window => new GalleryWindow(place.GetType(), window.GetType()));
    }

    private static string? FindViewOfLayout(string name)
    {
        string folder = Path.Combine(ContentLibrary.GameFolder, "layouts");
        string? file = Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .FirstOrDefault(each => IsSame(Path.GetFileNameWithoutExtension(each), name));
        return file is null ? null : XDocument.Load(file).Root?.Attribute("view")?.Value;
    }

    private static bool IsSame(string name, string other) => AnyCase.Equals(name, other);

    /// <param name="viewName">The view that the window must contain.</param>
    /// <param name="scene">The map or the battle, if the view exists only there. It is opened before the search.</param>
    private GalleryWindow? FindWindowWith(string viewName, Type? scene = null)
    {
        if (scene is not null) GoTo(scene);

        // If several windows contain the view, chooses the one with the fewest views, because others may show the view only in the
        // background.
        return Windows.Where(entry => ViewsOf(entry).Contains(viewName, AnyCase))
            .OrderBy(entry => ViewsOf(entry).Count()).FirstOrDefault();
    }

    private IEnumerable<string> ViewsOf(GalleryWindow entry)
    {
        DefaultState place = game.Get<IReadOnlyList<DefaultState>>().First(state => state.GetType() == entry.Place);
        IState? window = (place as NestingState)?.States.First(state => state.GetType() == entry.Window);
        return Stage.ViewsFor(window ?? place, place).Select(view => view.GetType().Name);
    }

    /// <summary>Opens a window and, before it, the windows below it that <see cref="WindowsBelow"/> lists.</summary>
    /// <returns>The number of the layer on which another window can be opened above this one.</returns>
    private int Show(Type window)
    {
        if (game.Window!.GetType() == window) return 2;

        int layer = WindowsBelow.Find(window) is { } below ? Show(below) : 2;
        WindowPreparation.Go(game, window);
        game.RunFrames(2);
        if (game.Window.GetType() != window)
        {
            ((StateMachine)game.Get<INestedStateMachine>()).Jump(window, new BackStateLayerArgs(game.Window.GetType(), layer));
            if (game.Window is IDialogueWithPriceState) game.Get<IMessageWithPriceInfo>().Price.Set(SamplePrice);
        }

        return layer + 1;
    }

    private void GoTo(Type place)
    {
        // A reward window stays open until the player takes the reward.
        if (game.Window is RewardState) game.Get<ICommonRewardCanvasViewModel>().TakeButton();

        if (place == typeof(GameLoadState)) game.Connection.Responses.Hold();
        bool isThere = game.Place!.GetType() == place;
        if (place == typeof(BattleState) && !isThere)
        {
            new TestBattle(game).Attack("squad_chief_bucketjaw");
            game.RunUntil<UserSelectSkillState>();
        }
        else if (place == typeof(MapState) && !isThere)
        {
            new TestBattle(game).Depart();
            ExploreMap();
        }
        else if (place != typeof(BattleState)) ((StateMachine)game.Get<IMainStateMachine>()).Jump(place); // also closes all open windows

        IHeroesPanelContext? squad =
            place == typeof(ArenaState) ? game.Get<IArenaModel>() : place == typeof(ExpeditionState) ? game.Get<IGarageModel>() : null;
        squad?.ClearHeroes(); // removes the heroes selected for the previous window
        foreach ((int seat, IHero hero) in game.Get<ITavernModel>().FreeHeroes.Take(4).Index()) squad?.SetHero(seat, hero);

        game.RunFrames(2);
    }

    /// <summary>Drives a few cells, which reveals more of the map, and selects the next path.</summary>
    private void ExploreMap()
    {
        game.Settle();
        var map = game.Get<IMapViewModel>();
        Int2 start = map.CurrentLocation.CarPositionInMatrix.Value;
        Int2 stop = start with { y = start.y + 3 };
        for (int tap = 0; tap < 2; tap++) map.HandleSingleTouch(stop);
        game.RunUntil<StayOnMapState>();
        map.HandleSingleTouch(stop with { y = stop.y + 3 });
    }
}
