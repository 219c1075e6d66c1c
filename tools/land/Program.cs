/*
 * Paints the terrains, then the map pieces, and returns 0 when done, 1 after a MistakeException or
 * 2 if content/locations is missing.
 */
using Cinderlot.ContentCompiler;
using Cinderlot.Land;

if (!Directory.Exists("content/locations"))
{
    Console.Error.WriteLine("Start this in the folder that contains content/: dotnet run --project tools/land [output folder]");
    return 2;
}

try
{
    var art = new ArtFolder(args.FirstOrDefault() ?? "content/art");
    Terrains.Paint("content/locations", art);
    MapPieces.Paint(art);
    return 0;
}
catch (MistakeException failure)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
