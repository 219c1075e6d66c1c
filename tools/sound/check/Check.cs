using System.Collections.Concurrent;
using System.Diagnostics;
using Cinderlot.Synth;

namespace Cinderlot.SoundCheck;

/// <summary>
/// Checks that events.txt contains the events for which the game needs a sound, and a sound file for each of them unless it stops sounds.
/// Also checks that all sound files have the right length, level and loudness.
/// </summary>
public static class Check
{
    /// <param name="args">
    /// The folder of the sound files, a file with the events for which the game needs a sound, and a folder for decoded files.
    /// </param>
    public static int Run(string[] args)
    {
        string folder = args[0];
        string scratch = args[2];
        var lines = EventFile.Read(Path.Combine(folder, "events.txt"));
        var faults = new ConcurrentBag<string>();

        foreach (string name in File.ReadLines(args[1]))
        {
            var line = lines.Find(l => l.Fits(name));
            if (line == null) faults.Add($"{name}: no line in events.txt matches this event");
            else if (line.Files.Length == 0 && !name.StartsWith("stop_", StringComparison.Ordinal))
                faults.Add($"{name}: has no sound file");
        }

        var files = lines.SelectMany(l => l.Files.Select(f => (File: f, l.Family, l.Volume, l.Kind))).DistinctBy(f => f.File).ToList();
        Directory.CreateDirectory(scratch);
        Parallel.ForEach(files, file =>
        {
            string path = Path.Combine(folder, file.File);
            string wav = Path.Combine(scratch, file.File + ".wav");
            if (!File.Exists(path)) { faults.Add($"{file.File}: the file does not exist"); return; }
            if (!Bounds.Of.TryGetValue(file.Family, out var bounds)) { faults.Add($"{file.File}: unknown family {file.Family}"); return; }
            if (bounds.Music != (file.Kind == "music")) faults.Add($"{file.File}: {file.Kind} cannot be in the family {file.Family}");

            using (var decoder = Process.Start("oggdec", ["-Q", "-o", wav, path])) decoder.WaitForExit();
            if (!File.Exists(wav)) { faults.Add($"{file.File}: oggdec could not decode the file"); return; }
            foreach (string fault in Listener.Faults(WavFile.Read(wav), bounds, file.Volume)) faults.Add($"{file.File}: {fault}");
            File.Delete(wav);
        });

        var present = Directory.GetFiles(folder, "*.ogg").Select(f => Path.GetFileName(f));
        foreach (string stray in present.Except(files.Select(f => f.File))) faults.Add($"{stray}: no event plays this file");
        long bytes = Directory.GetFiles(folder).Sum(f => new FileInfo(f).Length);
        if (bytes > Bounds.MostBytes) faults.Add($"all files together are larger than {Bounds.MostBytes / 1e6:0} MB");

        foreach (string fault in faults.Order()) Console.WriteLine(fault);
        Console.WriteLine(faults.IsEmpty ? $"All {files.Count} sounds are correct ({bytes / 1e6:0.0} MB)." : $"{faults.Count} faults.");
        return faults.IsEmpty ? 0 : 1;
    }
}
