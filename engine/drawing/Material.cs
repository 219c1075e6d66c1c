/*
 * Stores shader parameters by name and counts their changes, so that drawables can tell when their
 * material looks different. Floats, colours and vectors share one dictionary of four-component
 * vectors, which SetVector fills. A changed value or keyword raises Version and requests a redraw;
 * Material.Stamp then passes Version on to Drawable.Stamp.
 */
using System.Numerics;

namespace Cinderlot.Engine.Drawing;

/// <summary>Named numbers, colours, vectors and keywords for shaders and renderers.</summary>
public class MaterialValues
{
    private readonly Dictionary<string, Vector4> values = [];
    private readonly HashSet<string> keywords = [];

    public MaterialValues() { }

    /// <summary>
    /// Copies both collections, so later changes to either object do not reach the other.
    /// </summary>
    protected MaterialValues(MaterialValues original) => (values, keywords) = (new(original.values), [.. original.keywords]);

    internal int Version { get; private set; }

    public float GetFloat(string name) => GetVector(name).X;

    public Vector4 GetVector(string name) => values.GetValueOrDefault(name);

    /// <summary>Returns white if no colour is set, because white does not change the image.</summary>
    public Color GetColor(string name) => values.TryGetValue(name, out Vector4 v) ? new(v.X, v.Y, v.Z, v.W) : Color.White;

    public bool HasKeyword(string keyword) => keywords.Contains(keyword);

    public void SetFloat(string name, float value) => SetVector(name, new(value, 0, 0, 0));

    public void SetColor(string name, Color value) => SetVector(name, new(value.R, value.G, value.B, value.A));

    public void SetVector(string name, Vector4 value)
    {
        // Setting an absent name to zero still counts as a change, because GetColor returns white
        // for a missing name but transparent black for a stored zero.
        if (values.TryGetValue(name, out Vector4 old) && old == value) return;
        values[name] = value;
        MarkChanged();
    }

    public void SetKeyword(string keyword, bool on)
    {
        // Add and Remove return false if the set stays the same, so repeated calls request no
        // redraw.
        if (on ? keywords.Add(keyword) : keywords.Remove(keyword)) MarkChanged();
    }

    private void MarkChanged()
    {
        Version++;
        Stage.CurrentOrNull?.RequestRedraw();
    }
}

/// <summary>A shader with its values. It has no native resources, so it need not be disposed.</summary>
public sealed class Material : MaterialValues
{
    public Material(Shader shader) => (Shader, Name) = (shader, shader.Name);

    public Material(Material original) : base(original)
    {
        Shader = original.Shader;
        Name = original.Name;
        MainTexture = original.MainTexture;
    }

    public Shader Shader { get; }
    public string Name { get; set; }
    public Sprite? MainTexture { get; set; }

    /// <summary>
    /// A changed global alters only the stamps of materials whose shader reads globals.
    /// </summary>
    internal int Stamp(Stage stage) => HashCode.Combine(Version, Shader.ReadsGlobals ? stage.Display.Globals.Version : 0);
}
