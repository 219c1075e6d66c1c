using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.ViewModel.Developer;

public interface IToolViewModel : IInteractableViewModel
{
    string Name { get; }

    /// <summary>A message that says what the panel is doing or what the user must select next.</summary>
    IReadOnlyModelItem<string> Status { get; }

    void Open();
    void Close();
}

/// <summary>Base class for the view-models of the developer panels. Players do not need them, so their texts are not translated.</summary>
public abstract class ToolViewModel : BaseBindable, IToolViewModel
{
    private readonly IToolModel model;
    private readonly ModelItem<string> status;

    protected ToolViewModel(IToolModel model, string name, string status)
    {
        this.model = model;
        Name = name;
        this.status = new(status);
        Bind(model.IsInteractive, ready => { if (ready) OnReady(); }, invokeOnStart: false);
    }

    public IReadOnlyModelItem<bool> IsActive => model.IsActive;

    public IReadOnlyModelItem<bool> IsInteractive => model.IsInteractive;

    public string Name { get; }

    public IReadOnlyModelItem<string> Status => status;

    public void Open() => model.Open();

    public void Close() => model.Close();

    /// <summary>Called each time the panel is ready for the next action, for example when it has received data from the server.</summary>
    protected abstract void OnReady();

    protected void SetStatus(string value) => status.Set(value);
}
