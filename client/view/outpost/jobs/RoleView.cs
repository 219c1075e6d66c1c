using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Shows the role that a member of the crew should have.</summary>
public sealed class RoleView : BaseBindableBehaviour
{
    private const float MissingAlpha = 0.5f;

    private Image greenBack = null!;
    private Image role = null!;
    private TextLabel anybody = null!;

    public void Initialize(IRoleViewModel viewModel)
    {
        Bind(viewModel.IsActive, Owner.SetActive, cached: false);
        BindWithoutArgument(viewModel.Role, Show, cached: false);
        BindWithoutArgument(viewModel.IsGreen, Show, cached: false);

        void Show()
        {
            greenBack.Enabled = viewModel.IsGreen.Value;
            anybody.Enabled = viewModel.Role.Value == CharacterRoleEnum.Any;
            role.Enabled = viewModel.Role.Value is not (CharacterRoleEnum.Any or CharacterRoleEnum.None);
            if (role.Enabled) role.Sprite = Helper.GetSprite($"text/{viewModel.Role.Value.LowerName()}");
            role.Color = anybody.Color = Color.White.WithAlpha(viewModel.IsGreen.Value ? 1 : MissingAlpha);
        }
    }
}
