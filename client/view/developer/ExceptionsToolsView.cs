using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>
/// The developer panel with actions for testers, such as triggering an error. It also lists the latest actions of components such as the
/// connection.
/// </summary>
public sealed class ExceptionsToolsView : ToolBehaviour
{
    [SetByCode]
    private IExceptionsToolsViewModel viewModel = null!;

    private AdvancedButton actionTemplate = null!;
    private TextLabel calls = null!;

    [Inject]
    public void Initialize(IExceptionsToolsViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        foreach (ToolAction action in viewModel.Actions)
        {
            AdvancedButton button = actionTemplate.Clone();
            button.GetInChildren<TextLabel>()!.Text = action.Name;
            button.Setup(action.Run, SoundManager);
            button.Interactable = action.IsAvailable;
        }

        BindSend(viewModel.CanSend, viewModel.Send);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (viewModel.IsActive.Value) calls.Text = viewModel.Calls;
    }
}
