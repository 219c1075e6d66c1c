using Inspector = Brassfold.Cinderlot.View.Quests.Builder.Inspector;

namespace Cinderlot.QuestEditor.Tests;

/// <summary>
/// Starts the quest editor with a copy of the game's project and operates it by mouse and keyboard. The test fails if the editor logs an
/// exception.
/// </summary>
internal sealed class EditorWindow : IDisposable
{
    private readonly List<string> errors = [];

    public EditorWindow(Folder folder, bool opens = true)
    {
        Stage = EditorStage.Create(folder.Path);
        Stage.Display.Resize(1920, 1080);
        Stage.Logger.Received += (text, stackTrace, type) =>
        {
            // Ignores errors and warnings, because the editor also logs the mistakes that its validation finds.
            if (type == LogType.Exception) errors.Add($"{text}\n{stackTrace}");
        };
        Stage.StartEditor();
        Stage.RunUntil(() => opens ? Get<IReadOnlyNestedStateMachine>().CurrentState is not null : errors.Count > 0);
        if (!opens) errors.Clear();
        Wait();
    }

    public Stage Stage { get; }

    public Editing.ISelector Selector => Get<Editing.ISelector>();

    public IEditorViewModel Editor => Get<IEditorViewModel>();

    public IContextProviderViewModel? Selected => Get<IContextViewModel>().Current.Value;

    /// <summary>All input fields, switches and lists of the open panel, from top to bottom.</summary>
    public Selectable[] Controls =>
    [
        .. Stage.Views<Inspector.OptionView>().Single().Transform.Parent!.GetAllInChildren<Selectable>()
            .Where(control => control is FieldView or Toggle or Dropdown && control.IsShown()),
    ];

    public T Get<T>() where T : notnull
    {
        Stage.Enter();
        return Stage.Container.Resolve<T>();
    }

    public void Wait() => Stage.RunFor(0.2);

    public void Click(Component target)
    {
        Stage.Click(target);
        Wait();
    }

    /// <summary>Clicks the label with this text. If there are several, clicks the last one in the tree.</summary>
    public void Click(string words) => Click(Label(words));

    public TextLabel Label(string words) => Stage.Labels().Last(label => string.Join(' ', label.Words()) == words);

    /// <summary>All texts that are visible in the window.</summary>
    public string[] Words() => [.. Stage.Labels().SelectMany(label => label.Words())];

    /// <summary>The control next to this label in the open panel.</summary>
    public T Field<T>(string name) where T : Selectable =>
        Label(name).Transform.Parent!.Owner.GetAllInChildren<T>().First(control => control.IsShown());

    /// <summary>Replaces the text of a field. The editor stores it when the field loses the focus.</summary>
    public void Fill(string name, string text) => Fill(Field<FieldView>(name), text);

    public void Fill(InputField field, string text)
    {
        Stage.Click(field);
        Stage.Press(Key.A, control: true);
        Stage.Press(Key.Delete);
        Stage.Type(text);
    }

    public NodeView Card(INodeViewModel node) => Stage.Views<NodeView>().Single(card => card.Node == node);

    public CardView CardOf(ushort quest) =>
        Stage.Views<CardView>().Single(card => card.Words().Any(words => words.Contains($"[{quest:000}]")));

    /// <summary>Opens a quest from the list. Filters the list first, because a click needs a visible card.</summary>
    public void Open(ushort quest)
    {
        Fill(FieldWithHint("Filter quests"), $"{quest}");
        Click(CardOf(quest));
    }

    public void ShowList() => Click(Stage.Views<SelectorTabView>().Single());

    /// <summary>The field with this placeholder text.</summary>
    public FieldView FieldWithHint(string hint) =>
        Stage.Views<FieldView>().First(field => field.IsShown() && field.Placeholder?.Text == hint);

    /// <summary>Creates a node with the button for its type.</summary>
    public INodeViewModel Add(NodeTypeEnum kind)
    {
        SelectCanvas();
        Click(kind.ToString());
        return Editor.Nodes[^1];
    }

    /// <summary>Clicks the lower left corner of the canvas, where tests place no nodes.</summary>
    public void SelectCanvas()
    {
        Stage.Click(new Vector2(30, 30));
        Wait();
    }

    public void Select(INodeViewModel node) => Click(Card(node).GetAllInChildren<TextLabel>()[0]);

    /// <summary>Draws the line of a transition to a node.</summary>
    public void Connect(ITransitionViewModel transition, INodeViewModel target)
    {
        Click(Stage.Views<TransitionView>().Single(row => row.Transition == transition).Socket);
        Select(target);
    }

    /// <summary>Clicks Save and waits until all quests are saved. The positions of the nodes may be saved slightly later.</summary>
    public void Save()
    {
        Click("Save");
        Stage.RunUntil(() => Selector.All.All(quest => quest.Saved.Value));
        Wait();
    }

    public void Dispose()
    {
        Stage.Dispose();
        Assert.Empty(errors);
    }
}

/// <summary>A temporary folder with a copy of the game's quest project.</summary>
internal sealed class Folder : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quests-");

    public Folder()
    {
        Directory.CreateDirectory(System.IO.Path.Combine(Path, "Builder"));
        foreach (string file in Directory.GetFiles(System.IO.Path.Combine(ContentLibrary.GameFolder, "quests", "Builder")))
            File.Copy(file, System.IO.Path.Combine(Path, "Builder", System.IO.Path.GetFileName(file)));
    }

    public string Path => folder.FullName;

    public string[] Files => [.. Directory.GetFiles(System.IO.Path.Combine(Path, "Builder"), "*.json").Order()];

    public string ProjectFile => System.IO.Path.Combine(Path, "Builder", "QuestProject.json");

    public string Project => File.ReadAllText(ProjectFile);

    public void Dispose() => folder.Delete(recursive: true);
}
