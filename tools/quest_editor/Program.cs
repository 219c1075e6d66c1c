using Cinderlot.Engine.Layouts;
using Cinderlot.Engine.Platform;
using Cinderlot.QuestEditor;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}

try
{
    using Stage stage = EditorStage.Create(options.Data, Console.Out);
    using var window = new GameWindow(stage, "Quests", aspect: null);
    stage.StartEditor();
    window.Run(options.Seconds);
    if (options.Picture is { } file) stage.Display.SavePicture(file);
    return 0;
}
catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ContentException)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
