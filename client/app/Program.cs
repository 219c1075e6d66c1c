using Cinderlot.App;
using Cinderlot.Engine;
using Cinderlot.Engine.Layouts;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}

Notice.OpensBoxes = !options.EndsByItself;
try
{
    if (options.Layout is { } layout) return LayoutPreview.Show(layout, options);
    if (options.ChecksTown) return TownCheck.Run(options);

    Game.Play(options);
    return 0;
}
catch (MissingServiceException missing)
{
    Console.Error.WriteLine($"{options.Layout} needs the game's services, which only tools/gallery gives it: {missing.Message}");
    return 1;
}
catch (ContentException mistakes) when (options.Layout is not null)
{
    Notice.Show(mistakes.Message); // to the designer
    return 1;
}
catch (Exception failure)
{
    Console.Error.WriteLine(StartFailure.IsTrouble(failure) ? failure.Message : failure);
    Notice.Show(StartFailure.Explain(failure, options.Data));
    return 1;
}
