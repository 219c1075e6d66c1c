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
        using var run = new ScreenshotRun(language);
        return run.DrawAll();
    }) == 0 ? 0 : 1;
}

int ListAll()
{
    using var gallery = new GalleryGame("English");
    foreach (IGrouping<Type, GalleryWindow> place in gallery.Windows.GroupBy(entry => entry.Place))
        Console.WriteLine($"{place.Key.Name}: {string.Join(' ', place.Select(entry => entry.Name))}");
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
    using var gallery = new GalleryGame(language);
    if (gallery.Find(name) is not { } entry)
    {
        string[] similar =
            [.. gallery.Windows.Select(each => each.Name).Where(each => each.Contains(name, StringComparison.OrdinalIgnoreCase))];
        Console.Error.WriteLine($"There is no window named \"{name}\". " + (similar.Length > 0
            ? $"Similar names: {string.Join(' ', similar)}"
            : "Add a new window to a scene first. Start the gallery without a name to list all windows."));
        return 1;
    }

    gallery.Open(entry);
    if (options.Draws)
    {
        gallery.Draw(entry.Name);
        return 0;
    }

    using var window = new GameWindow(gallery.Stage, entry.Name, aspect: 9 / 16f);
    gallery.Stage.Step(); // updates the clock first, because the loading time must not shorten the display time
    window.Run(gallery.Stage.Clock.Real + options.Seconds);
    return 0;
}
