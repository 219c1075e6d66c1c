using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>Writes a name into the label beside it: a hero's as it is, a monster's translated.</summary>
[AddedBeside(typeof(TextLabel))]
public class SimpleNameView : CustomBehaviour
{
    protected TextLabel NameText => Get<TextLabel>()!;

    public void Initialize(ISimpleNameViewModel viewModel) => NameText.Text = NameOf(viewModel);

    protected string NameOf(ISimpleNameViewModel viewModel) => viewModel.IsHero ? viewModel.Name : Localization.GetText(viewModel.Name);
}

/// <summary>A name that may have the sign of the role before it, as the enemies in a battle do.</summary>
[AddedBeside(typeof(TextLabel))]
public sealed class NameView : SimpleNameView
{
    public bool ShowsRole { get; set; }

    /// <remarks>The sign keeps its size when a long name shrinks.</remarks>
    public void Initialize(INameViewModel viewModel) => NameText.Text = ShowsRole
        ? FormattableString.Invariant($"<size={NameText.FontSize}>{Helper.GetClassNameIcon(viewModel.Role)}</size>{NameOf(viewModel)}")
        : NameOf(viewModel);
}
