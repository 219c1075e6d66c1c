using Cinderlot.App;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}

Notice.OpensBoxes = !options.EndsByItself;
try
{
    if (options.ChecksTown) return TownCheck.Run(options);

    Game.Play(options);
    return 0;
}
catch (Exception failure)
{
    Notice.WriteToConsole(StartFailure.IsExternal(failure) ? failure.Message : $"{failure}");
    Notice.Show(StartFailure.Explain(failure, options.Data));
    return 1;
}
