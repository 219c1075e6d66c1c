using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Darkens the field that everybody has left, until the result stands on it.</summary>
public sealed class DuskView : DefaultView
{
    [Inject]
    public void Initialize(IDuskViewModel viewModel) => base.Initialize(viewModel);
}
