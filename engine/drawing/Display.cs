using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>The screen of a stage: its size, its cameras and the picture on it, with or without a window.</summary>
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

    /// <summary>How much larger the system wants things drawn than on a plain monitor.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The part that no notch covers, in pixels from the lower left; a window has none, so this is all of it.</summary>
    public Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>Looks at every canvas that names no camera of its own.</summary>
    public Camera UiCamera { get; }

    /// <summary>Looks at what stands on no canvas: the main camera that was shown last.</summary>
    public Camera MainCamera => MainCameras.Count > 0 ? MainCameras[^1] : UiCamera;

    /// <summary>The values that all materials share.</summary>
    public MaterialValues Globals { get; } = new();

    /// <summary>The picture as <see cref="Render"/> last left it.</summary>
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

    /// <summary>Paints what has changed since the last call and returns the pixels around it; empty when nothing has.</summary>
    /// <param name="inHaste">Side by side on all cores, which takes more work in all but less time.</param>
    public SKRectI Render(bool inHaste = true)
    {
        List.Refresh();
        return Compositor.Update(List, inHaste);
    }

    /// <summary>Frees the pictures that the screen has not shown since that timestamp, and returns those that must be read again.</summary>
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

        // Written by the encoder itself, a full disk would end the program: no error finds its way through native code.
        File.WriteAllBytes(pngFile, png.Span);
    }

    public void Dispose()
    {
        compositor?.Dispose();
        compositor = null;
    }
}

/// <summary>The screen of the current stage, in pixels.</summary>
public static class Screen
{
    public static int Width => Stage.Current.Display.Width;
    public static int Height => Stage.Current.Display.Height;
    public static Rect SafeArea => Stage.Current.Display.SafeArea;
}
