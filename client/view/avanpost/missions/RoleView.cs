using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>The role that a place in the crew should have.</summary>
public sealed class RoleView : BaseBindableBehaviour
{
    private const float MissingAlpha = 0.5f;

    private Image greenBack = null!;
    private Image role = null!;

    public void Initialize(IRoleViewModel viewModel)
    {
        Bind(viewModel.IsActive, Owner.SetActive, cached: false);
        BindWithoutArgument(viewModel.Role, Show, cached: false);
        BindWithoutArgument(viewModel.IsGreen, Show, cached: false);

        void Show()
        {
            bool isAny = viewModel.Role.Value == CharacterRoleEnum.Any;
            greenBack.Enabled = viewModel.IsGreen.Value;
            role.Enabled = viewModel.Role.Value != CharacterRoleEnum.None;
            if (role.Enabled) role.Sprite = Helper.GetSprite(isAny ? "text/star_grey" : $"text/{viewModel.Role.Value.LowerName()}");
            role.Color = Color.White.WithAlpha(isAny || viewModel.IsGreen.Value ? 1 : MissingAlpha);
        }
    }
}
