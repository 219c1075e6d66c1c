using Cinderlot.Land;

if (!Directory.Exists("content/locations"))
{
    Console.Error.WriteLine("Start this in the folder that contains content/: dotnet run --project tools/land [output folder]");
    return 2;
}

var art = new ArtFolder(args.FirstOrDefault() ?? "content/art");
Terrains.Paint("content/locations", art);
MapPieces.Paint(art);
return 0;
