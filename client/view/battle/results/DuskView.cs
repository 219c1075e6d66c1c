using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Darkens the empty battlefield until the result of the battle appears.</summary>
public sealed class DuskView : DefaultView
{
    [Inject]
    public void Initialize(DuskViewModel viewModel) => base.Initialize(viewModel);
}
