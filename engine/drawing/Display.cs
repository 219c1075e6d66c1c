using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>The screen of a stage: its size, its cameras and its current frame. It also works without a window.</summary>
public sealed class Display : IDisposable
{
    private readonly Stage stage;
    private Compositor? compositor;

    internal Display(Stage stage)
    {
        this.stage = stage;
        List = new DisplayList(stage);
        UiCamera = stage.Backstage.AddRoot("UiCamera").Add<Camera>();
    }

    public int Width { get; private set; } = 1080;
    public int Height { get; private set; } = 1920;

    /// <summary>The scale that the system recommends for this monitor. 1 is normal.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>
    /// The area that no notch covers, in pixels from the lower left. Desktop windows have no notch, so this is the whole picture.
    /// </summary>
    public Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>The camera of the canvases that are not in the world and define no other camera.</summary>
    public Camera UiCamera { get; }

    /// <summary>
    /// The camera for objects that are not on a canvas. This is the main camera that became active last, or the UI camera if there is none.
    /// </summary>
    public Camera MainCamera => MainCameras.Count > 0 ? MainCameras[^1] : UiCamera;

    /// <summary>The shader values that all materials share.</summary>
    public MaterialValues Globals { get; } = new();

    /// <summary>The frame that the last call of <see cref="Render"/> has painted.</summary>
    public SKBitmap Frame => Compositor.Frame;

    internal DisplayList List { get; }
    internal List<Camera> MainCameras { get; } = [];

    private Compositor Compositor => compositor ??= new Compositor(Width, Height);

    public void Resize(int width, int height, float scale = 1)
    {
        if ((width, height, scale) == (Width, Height, Scale) || width < 1 || height < 1) return;
        Width = width;
        Height = height;
        Scale = scale;
        Dispose();
        foreach (Scene scene in stage.Scenes.Loaded.Append(stage.FirstScene).Append(stage.Backstage))
            scene.GetAll<Canvas>().ForEach(canvas => canvas.FitToScreen());
        stage.RequestRedraw();
    }

    /// <summary>
    /// Paints what has changed since the last call. Returns the rectangle of the changed pixels, which is empty if nothing has changed.
    /// </summary>
    /// <param name="isWindowActive">Whether several cores can paint the frame. This is faster, but takes more processor time.</param>
    public SKRectI Render(bool isWindowActive = true)
    {
        List.Refresh();
        return Compositor.Update(List, isWindowActive);
    }

    /// <summary>
    /// Frees the images that have been neither loaded nor painted since the timestamp. Returns those that had been painted before, so that
    /// they can be decoded in advance when they are needed again.
    /// </summary>
    internal Sprite[] Forget(long unusedSince)
    {
        compositor?.Forget(unusedSince);
        return stage.Resources.Content.Art.Forget(unusedSince);
    }

    public void SavePicture(string pngFile)
    {
        Render();
        using var pixels = new SKPixmap(Frame.Info.WithAlphaType(SKAlphaType.Opaque), Frame.GetPixels(), Frame.RowBytes);
        using SKData png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 2))
            ?? throw new IOException($"{pngFile} could not be encoded");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(pngFile))!);

        // The image is encoded in memory first. If Skia wrote to a .NET stream, an exception in it, for example because of a full disk,
        // would crash the program.
        File.WriteAllBytes(pngFile, png.Span);
    }

    public void Dispose()
    {
        compositor?.Dispose();
        compositor = null;
    }
}

/// <summary>The size and the safe area of the current stage's screen, in pixels.</summary>
public static class Screen
{
    public static int Width => Stage.Current.Display.Width;
    public static int Height => Stage.Current.Display.Height;
    public static Rect SafeArea => Stage.Current.Display.SafeArea;
}
