/*
 * Times frames of a stage without a window, each made of one change, a run of the stage and a
 * render. Measure prints one table row per kind of change, and the rows build on each other: the
 * town stays open behind the window, and the window left by the opening rows is used by all later
 * ones. OpenBusyWindow fills that window from its own templates.
 */
using System.Diagnostics;
using Cinderlot.Engine;
using Cinderlot.Engine.Ui;

// Measures the time of each frame separately, because players notice single slow frames and not the average.
var content = new ContentLibrary([ContentLibrary.GameFolder, Path.Combine(AppContext.BaseDirectory, "busy")]);
using var stage = new Stage(new() { Content = content, LogOutput = Console.Out });
stage.Start();
Console.WriteLine($"{stage.Display.Width} x {stage.Display.Height} on {Environment.ProcessorCount} cores, milliseconds");
Console.WriteLine($"{"",-52}{"median",8}{"95 %",8}{"worst",8}{"all cores",11}{"bytes",10}");

SceneObject town = stage.Resources.Open("TownPicture");
// This unmeasured frame takes the cost of showing the town for the first time, which would
// otherwise fall into the first row.
Frame();
Measure("scroll the town", 200, i => town.Transform.Shift = new(i * 2.5f - 250, 0));
// Without the smoke, the following rows do not include the work for its particles.
town.GetAllInChildren<Cinderlot.Engine.Drawing.ParticleSystem>().ForEach(smoke => smoke.Owner.Destroy());

SceneObject? window = null;
// Measured alone with a single frame, because the first opening may include loading that later
// ones do not repeat.
Measure("open and fill the first window", 1, _ => window = OpenBusyWindow());
Measure("open and fill a window", 30, _ =>
{
    // Removes the previous window first, so that only one is open at a time; its removal is part
    // of the measured time.
    window!.DestroyNow();
    window = OpenBusyWindow();
});

Canvas canvas = window!.Get<Canvas>()!;
// The even number of frames leaves the canvas enabled or disabled as it was before, which the next
// rows rely on.
Measure("show or hide an open window", 60, _ => canvas.Enabled = !canvas.Enabled);
// Repeats a six-frame opening: scale 0.8 to 1 and alpha 1/6 to 1. Frame 119 is the last of a
// cycle, so the window ends at full size and opaque.
Measure("zoom and fade in a window", 120, i =>
    (window.Transform.Scale, window.Get<CanvasGroup>()!.Alpha) = (0.8f + i % 6 / 25f, (i % 6 + 1) / 6f));

ScrollView list = window.GetInChildren<ScrollView>()!;
Measure("scroll a list with 200 texts and 60 cells", 600, i => list.VerticalNormalizedPosition = 0.5f + MathF.Sin(i / 20f) / 2);

TextLabel title = window.GetInChildren<TextLabel>()!;
Measure("change one text", 300, i => title.Text = $"Warehouse {i}");
Measure("no changes", 3000, _ => { });

SceneObject OpenBusyWindow()
{
    SceneObject opened = stage.Resources.Open("BusyWindow");
    foreach ((SceneObject template, int count) in new[] { (opened.FindBelow("cell")!, 60), (opened.FindBelow("row")!, 40) })
    {
        // Copies go beside their template, under the same parent, and are activated explicitly.
        for (int i = 0; i < count; i++) template.Copy(template.Transform.Parent).SetActive(true);
    }

    return opened;
}

void Frame()
{
    stage.RunFrames();
    stage.Display.Render();
}

void Measure(string name, int frames, Action<int> change)
{
    var times = new double[frames];
    // Counts only what this thread allocates, whereas the processor time below covers all threads
    // of the process.
    long allocated = GC.GetAllocatedBytesForCurrentThread();
    TimeSpan busy = Environment.CpuUsage.TotalTime;
    for (int i = 0; i < frames; i++)
    {
        long start = Stopwatch.GetTimestamp();
        change(i);
        Frame();
        times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
    double work = (Environment.CpuUsage.TotalTime - busy).TotalMilliseconds / frames;
    Array.Sort(times);
    // Sorting makes the indices percentiles: of 200 frames, index 100 is the median, 190 the 95 %
    // value and the last the worst. With one frame, all three are the same.
    Console.WriteLine($"{name,-52}{times[frames / 2],8:0.000}{times[frames * 95 / 100],8:0.000}{times[^1],8:0.0}"
        + $"{work,11:0.000}{allocated / frames,10}");
}
