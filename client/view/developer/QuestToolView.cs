using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>The developer panel that moves a quest to one of its nodes.</summary>
public sealed class QuestToolView : ToolBehaviour
{
    private ToolPickView quest = null!;
    private ToolPickView stage = null!;

    [Inject]
    public void Initialize(IQuestToolViewModel viewModel)
    {
        base.Initialize(viewModel);
        quest.Show(viewModel.Quest);
        stage.Show(viewModel.Stage);
        BindSend(viewModel.CanSend, viewModel.Send);
    }
}
