using Brassfold.Cinderlot.ViewModel.HeroCard;
using IMonsterViewModel = Brassfold.Cinderlot.ViewModel.Battle.IMonsterViewModel;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>Shows the name of a hero or a monster in the label on the same object.</summary>
[AddedBeside(typeof(TextLabel))]
public class SimpleNameView : CustomBehaviour
{
    protected TextLabel NameText => Get<TextLabel>()!;

    public void Initialize(ISimpleNameViewModel viewModel) => NameText.Text = NameOf(viewModel);

    protected string NameOf(ISimpleNameViewModel viewModel) => viewModel.IsHero
        ? HeroNames.Show(viewModel.Name, Localization)
        : Localization.GetText(viewModel.Name);
}

/// <summary>Shows a name. The name of an enemy in a battle begins with the icon of its role.</summary>
[AddedBeside(typeof(TextLabel))]
public sealed class NameView : SimpleNameView
{
    public void Initialize(INameViewModel viewModel) => NameText.Text = viewModel is IMonsterViewModel
        ? FormattableString.Invariant($"<size={NameText.FontSize}>{Helper.GetClassNameIcon(viewModel.Role)}</size>{NameOf(viewModel)}")
        : NameOf(viewModel);
}
