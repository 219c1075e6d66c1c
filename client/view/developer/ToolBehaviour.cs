using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>The base class of the developer panels. Each has a key that opens and closes it.</summary>
public abstract class ToolBehaviour : InteractableView
{
    [SetByCode]
    private SceneObject page = null!;

    private ButtonInfo? send = null;

    public Key EnableKeyCode { get; set; }

    [SetByCode]
    public IToolViewModel ViewModel { get; private set; } = null!;

    protected void Initialize(IToolViewModel viewModel)
    {
        ViewModel = viewModel;
        base.Initialize(viewModel);
    }

    /// <summary>Sets up the button at the bottom of the panel, which for example applies the developer's selection.</summary>
    protected void BindSend(IReadOnlyModelItem<bool> canSend, Action action)
    {
        send!.Setup(action, SoundManager);
        Bind(canSend, send.SetInteractable);
    }

    protected override void OnCreated() => page = GetInChildren<ScrollView>()!.Owner;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!Stage.Input.KeyWentDown(EnableKeyCode)) return;

        if (ViewModel.IsActive.Value) ViewModel.Close();
        else ViewModel.Open();
    }

    protected override void SetActive(bool value)
    {
        Get<Canvas>()!.Enabled = value;

        // Deactivate the content of a closed panel, so that it needs no processing time. Only its key is still checked.
        page.SetActive(value);
    }
}
