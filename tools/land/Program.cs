using Cinderlot.Land;

if (!Directory.Exists("content/locations"))
{
    Console.Error.WriteLine("Start this in the folder that holds content/: dotnet run --project tools/land [folder for the pictures]");
    return 2;
}

var art = new ArtFolder(args.FirstOrDefault() ?? "content/art");
Grounds.Paint("content/locations", art);
MapPieces.Paint(art);
return 0;
