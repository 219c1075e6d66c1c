using Brassfold.Cinderlot.View;
using Cinderlot.Engine.Platform;
using Cinderlot.Gallery;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}

return options switch
{
    { DrawsAll: true } => DrawAll(),
    { Name: "KitScene" } => ShowKit(),
    { Name: { } name, Draws: true } => GalleryGame.Languages.Max(language => Open(name, language)),
    { Name: { } name } => Open(name, "English"),
    _ => ListAll(),
};

int DrawAll()
{
    return GalleryGame.Languages.AsParallel().Sum(language =>
    {
        using var tour = new ScreenshotRun(language);
        return tour.DrawAll();
    }) == 0 ? 0 : 1;
}

int ListAll()
{
    using var visitor = new GalleryGame("English");
    foreach (IGrouping<Type, GalleryWindow> place in visitor.Windows.GroupBy(exhibit => exhibit.Place))
        Console.WriteLine($"{place.Key.Name}: {string.Join(' ', place.Select(exhibit => exhibit.Name))}");
    return 0;
}

int ShowKit()
{
    using var stage = new Stage(new() { Content = GameStage.Content, LogOutput = Console.Out });
    using GameWindow? window = options.Draws ? null : new GameWindow(stage, "Kit", aspect: 9 / 16f);
    stage.Start("KitScene");
    window?.Run(options.Seconds);
    if (!options.Draws) return 0;

    stage.RunFor(0.5);
    stage.Display.SavePicture(Path.Combine(GalleryGame.PictureFolder, "KitScene.png"));
    return 0;
}

int Open(string name, string language)
{
    using var visitor = new GalleryGame(language);
    if (visitor.Find(name) is not { } exhibit)
    {
        string[] similar =
            [.. visitor.Windows.Select(each => each.Name).Where(each => each.Contains(name, StringComparison.OrdinalIgnoreCase))];
        Console.Error.WriteLine($"There is no window named \"{name}\". " + (similar.Length > 0
            ? $"Similar names: {string.Join(' ', similar)}"
            : "Add a new window to a scene first. Start the gallery without a name to list all windows."));
        return 1;
    }

    visitor.Open(exhibit);
    if (options.Draws)
    {
        visitor.Draw(exhibit.Name);
        return 0;
    }

    using var window = new GameWindow(visitor.Stage, exhibit.Name, aspect: 9 / 16f);
    visitor.Stage.Step(); // the first step covers all the time since the start
    window.Run(visitor.Stage.Clock.Real + options.Seconds);
    return 0;
}
