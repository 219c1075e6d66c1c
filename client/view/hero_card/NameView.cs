using Brassfold.Cinderlot.ViewModel.HeroCard;
using IMonsterViewModel = Brassfold.Cinderlot.ViewModel.Battle.IMonsterViewModel;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>Writes a name into the label beside it: a hero's or a monster's.</summary>
[AddedBeside(typeof(TextLabel))]
public class SimpleNameView : CustomBehaviour
{
    protected TextLabel NameText => Get<TextLabel>()!;

    public void Initialize(ISimpleNameViewModel viewModel) => NameText.Text = NameOf(viewModel);

    protected string NameOf(ISimpleNameViewModel viewModel) => viewModel.IsHero
        ? HeroNames.Show(viewModel.Name, Localization)
        : Localization.GetText(viewModel.Name);
}

/// <summary>A name; an enemy in a battle has the sign of its role before it.</summary>
[AddedBeside(typeof(TextLabel))]
public sealed class NameView : SimpleNameView
{
    /// <remarks>The sign keeps its size when a long name shrinks.</remarks>
    public void Initialize(INameViewModel viewModel) => NameText.Text = viewModel is IMonsterViewModel
        ? FormattableString.Invariant($"<size={NameText.FontSize}>{Helper.GetClassNameIcon(viewModel.Role)}</size>{NameOf(viewModel)}")
        : NameOf(viewModel);
}
