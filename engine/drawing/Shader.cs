using System.Collections.Concurrent;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>Prepares the paint for a material and returns the colour to paint with.</summary>
public delegate Color ShaderStep(SKPaint paint, Color color, Material material, MaterialValues globals);

/// <summary>A named effect with which drawables are painted, for example without colours.</summary>
/// <param name="ReadsGlobals">Whether the drawables must be painted again when a global value changes.</param>
public sealed record Shader(string Name, ShaderStep Prepare, bool ReadsGlobals = false)
{
    private static readonly ConcurrentDictionary<string, Shader> ByName = new();

    internal static readonly SKColorFilter GreyFilter =
        SKColorFilter.CreateColorMatrix([.32f, .45f, .1f, 0, -.06f, .3f, .44f, .1f, 0, -.06f, .28f, .42f, .1f, 0, -.06f, 0, 0, 0, 1, 0]);

    private static readonly SKColorFilter BleachFilter =
        SKColorFilter.CreateColorMatrix([1.4f, 0, 0, 0, 0, 1.4f, 0, 0, 0, 0, 1.4f, 0, 0, 0, 0, 0, 0, 0, 1, 0]);

    private static readonly SKColorFilter HeatFilter =
        SKColorFilter.CreateColorMatrix([1.1f, 0, 0, 0, .03f, 0, 1.02f, 0, 0, .01f, 0, 0, .9f, 0, 0, 0, 0, 0, 1, 0]);

    private static readonly SKColorFilter WhiteFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);

    public static readonly Shader Plain = Register(new("Plain", (_, color, _, _) => color));
    public static readonly Shader Tinted = Register(new("Tinted", (_, color, material, _) => color * material.GetColor("_Color")));
    public static readonly Shader Additive = Blending("Additive", SKBlendMode.Plus);
    public static readonly Shader Screen = Blending("Screen", SKBlendMode.Screen);
    public static readonly Shader Multiply = Blending("Multiply", SKBlendMode.Multiply);

    /// <summary>Removes the colours and darkens the image.</summary>
    public static readonly Shader Grey = Register(new("Grey", (paint, color, _, _) =>
    {
        paint.ColorFilter = GreyFilter;
        return color;
    }));

    /// <summary>Paints an image in bright shades of the material's colour. The shadow of a pictogram stays black.</summary>
    public static readonly Shader Inked = Register(new("Inked", (paint, color, material, _) =>
    {
        paint.ColorFilter = BleachFilter;
        return color * material.GetColor("_Color");
    }));

    /// <summary>Makes the image white and keeps only its shape.</summary>
    public static readonly Shader White = Register(new("White", (paint, color, _, _) =>
    {
        paint.ColorFilter = WhiteFilter;
        return color;
    }));

    /// <summary>Gives the sunlight in the town warmer colours during hot weather.</summary>
    public static readonly Shader HeatWeather = Register(new("UI/ui_heat_weather", (paint, color, _, globals) =>
    {
        if (globals.HasKeyword("WEATHER_OVERHEAT")) paint.ColorFilter = HeatFilter;
        return color;
    }, ReadsGlobals: true));

    // The three shaders for figures do not change the colours. They only mark the materials for FigureRenderer.
    public static readonly Shader FigureBody = Register(Plain with { Name = "Unlit/unlit_transparent_char_rectcrop" });
    public static readonly Shader FigureOutline = Register(Plain with { Name = "Unlit/unlit_transparent_char_outline" });
    public static readonly Shader FigureShadow = Register(Plain with { Name = "Unlit/unlit_transparent_char_shadow" });

    /// <summary>Whether the result depends on the colours behind the drawable, which must therefore be painted first.</summary>
    internal bool MixesWithBack { get; init; }

    /// <summary>The values that all materials of the current stage share.</summary>
    public static MaterialValues Globals => Stage.Current.Display.Globals;

    public static Shader? Find(string name) => ByName.GetValueOrDefault(name);

    /// <summary>Makes a shader available to the materials of the art catalogue.</summary>
    public static Shader Register(Shader shader) => ByName[shader.Name] = shader;

    private static Shader Blending(string name, SKBlendMode mode) => Register(new(name, (paint, color, _, _) =>
    {
        paint.BlendMode = mode;
        return color;
    })
    {
        MixesWithBack = true,
    });
}
