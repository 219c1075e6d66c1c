using Cinderlot.Engine.Art;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Layouts;
using Cinderlot.Engine.Platform;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine;

/// <summary>
/// Gives a stage access to the content. Stages share images, but each has its own materials, settings and templates, because these can
/// change.
/// </summary>
public sealed class ResourceStore : IResourceStore
{
    private readonly Stage stage;
    private readonly Dictionary<string, object?> own = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> reportedMissing = new(StringComparer.OrdinalIgnoreCase);

    internal ResourceStore(Stage stage, ContentLibrary content) => (this.stage, Content) = (stage, content);

    public ContentLibrary Content { get; }

    public IReadOnlyCollection<string> Paths =>
        field ??= [.. Content.Art.Paths.Concat(Content.LayoutPaths).Select(path => path.ToLowerInvariant()).Distinct()];

    /// <summary>
    /// The parent of all templates. It is an inactive canvas, so that a template's own canvas is not a root canvas, which would be resized
    /// to the screen.
    /// </summary>
    private Transform TemplateParent => field ??= CreateTemplateParent();

    public T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    public Sprite GetSprite(string path)
    {
        if (Load<Sprite>(path) is { } sprite) return sprite;
        ReportMissing(path, $"The image \"{path}\" does not exist");
        return Recipes.Placeholder;
    }

    public bool Contains(string path) => Content.Art.Contains(path) || Content.FindLayout(path) is not null;

    public Task PrepareAsync(IEnumerable<string> paths)
    {
        string[] pictures = [.. paths];
        return Task.Run(() => Array.ForEach(pictures, path => Content.Art.Sprite(path)?.Prepare()));
    }

    public SKImage Decode(string path)
    {
        string file = Content.Art.FileOf(path) ?? throw new FileNotFoundException($"The image \"{path}\" does not exist");
        return FileRetry.Read(() =>
        {
            // SkiaSharp reports a locked file as damaged, so open the file here first. While it is open, other programs cannot lock it.
            using FileStream lease = File.OpenRead(file);
            return BitmapSprite.Decode(file);
        });
    }

    /// <summary>
    /// Returns the shape of a pictogram on its grid of 512 units, or null if there is none. Use this if an image paints the shape itself.
    /// </summary>
    public SKPath? Outline(string pictogram) => Content.Art.Outline(pictogram);

    public IReadOnlyList<string> List(string directory)
    {
        string prefix = directory == "" ? "" : directory.TrimEnd('/').ToLowerInvariant() + "/";
        return [.. Paths.Where(path => path.StartsWith(prefix, StringComparison.Ordinal) && !path[prefix.Length..].Contains('/'))];
    }

    /// <summary>
    /// Creates a single window or template on its own canvas in the first scene and injects the services. Before the stage has started
    /// there are no services, so only layouts without them can be shown.
    /// </summary>
    public SceneObject Open(string layout)
    {
        Element file = Content.FindLayout(layout) ?? throw new ContentException([$"There is no layout \"{layout}\""]);
        SceneObject screen = SceneObject.WithRect("Screen");
        screen.Add<CanvasScaler>();
        screen.Add<Canvas>();

        SceneObject root = new LayoutBuilder(this).Build(file, stage.FirstScene, screen.Transform, [])[0];
        if (stage.HasStarted)
            foreach (Behaviour behaviour in screen.GetAllInChildren<Behaviour>(includeInactive: true)) stage.Container.Inject(behaviour);
        screen.Wake();
        return root;
    }

    /// <summary>Creates every layout without running it. Returns the errors of all layouts.</summary>
    public IReadOnlyList<string> CheckLayouts()
    {
        var problems = new Problems();
        foreach (string path in Content.LayoutPaths)
        {
            problems.Try(() =>
            {
                List<SceneObject> roots = new LayoutBuilder(this).Build(Content.FindLayout(path)!, stage.Backstage, TemplateParent, []);
                stage.Backstage.CreateAll();
                roots.ForEach(root => root.DestroyNow());
            });
        }

        return problems.All;
    }

    internal bool HasScene(string name) => Content.FindLayout(name) is { Name: "Scene" };

    internal void FillScene(Scene scene, string name) => new LayoutBuilder(this).Build(Content.FindLayout(name)!, scene, null, []);

    internal object? Load(Type type, string path)
    {
        if (type == typeof(Sprite)) return LoadSprite(path);
        if (type == typeof(Figure)) return Content.Art.Figure(path);
        if (type == typeof(string)) return Content.Art.Text(path);

        if (!own.TryGetValue(path, out object? made)) own[path] = made = Make(path);
        return made is SceneObject template && type != typeof(SceneObject) ? template.Components.FirstOrDefault(type.IsInstanceOfType)
            : type.IsInstanceOfType(made) ? made
            : null;
    }

    private Sprite? LoadSprite(string path)
    {
        Sprite? sprite = Content.Art.Sprite(path);
        if (sprite == Recipes.Placeholder || Content.Styles.LacksFonts)
            ReportMissing("packages", "Fonts or pictograms are missing: install npm and build again");
        return sprite;
    }

    private void ReportMissing(string key, string message)
    {
        if (reportedMissing.Add(key)) stage.Logger.Write(LogType.Warning, message);
    }

    private object? Make(string path) => Content.Art.Entry(path) switch
    {
        { Name: "Material" } entry => CreateMaterial(entry),
        { Name: "Asset" } entry => CreateAsset(entry),
        { Name: "Layout" } entry => CreateTemplate(
            Content.FindLayout(entry.Require("file").Value) ?? throw entry.Require("file").Error("there is no such layout"),
            entry.Settings.Where(each => each.Name is not ("path" or "file"))),
        _ => Content.FindLayout(path) is { Name: not ("Scene" or "Styles") } file ? CreateTemplate(file, []) : null,
    };

    private SceneObject CreateTemplate(Element file, IEnumerable<Setting> settings) =>
        new LayoutBuilder(this).Build(file, stage.Backstage, TemplateParent, settings)[0];

    private Material CreateMaterial(Element entry)
    {
        Setting shader = entry.Require("shader");
        var material = new Material(Shader.Find(shader.Value) ?? throw shader.Error("there is no such shader"));
        foreach (Setting value in entry.Settings.Where(each => each.Name is not ("path" or "shader")))
        {
            if (char.IsAsciiDigit(value.Value.TrimStart('-').FirstOrDefault()))
                material.SetVector(value.Name, new(value.Read(text => ValueParser.Numbers(text, 4))));
            else material.SetColor(value.Name, value.Read(Content.Styles.Color));
        }

        return material;
    }

    private object CreateAsset(Element entry)
    {
        object asset = Activator.CreateInstance(
            entry.Require("type").Read(name => Content.Types.Find(name, "class", typeof(object))), nonPublic: true)!;
        var parser =
            new ValueParser(Content.Styles, (type, path) => Load(type, path) ?? throw new FormatException($"there is no such {type.Name}"));
        foreach (Setting value in entry.Settings.Where(each => each.Name is not ("path" or "type")))
        {
            Member member = Member.Find(asset.GetType(), value.Name) ?? throw value.Error($"{asset.GetType().Name} has no such member");
            member.Write(asset, value.Read(text => parser.Parse(member.Type, text)));
        }

        return asset;
    }

    private Transform CreateTemplateParent()
    {
        var parent = new SceneObject("Templates", new RectTransform(), null, stage.Backstage) { Active = false };
        parent.Add<Canvas>();
        return parent.Transform;
    }
}
