namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IRoleViewModel
{
    /// <summary>Whether a hero can be selected for this slot.</summary>
    IReadOnlyModelItem<bool> IsActive { get; }

    IReadOnlyModelItem<CharacterRoleEnum> Role { get; }

    /// <summary>Whether a hero in the squad fills this role. Each hero fills only one role.</summary>
    IReadOnlyModelItem<bool> IsGreen { get; }
}

/// <summary>One of the roles that a mission requires. The hero who fills it can be in any slot.</summary>
public sealed class RoleViewModel : IRoleViewModel
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<CharacterRoleEnum> role = new(CharacterRoleEnum.None);
    private readonly ModelItem<bool> isGreen = new(false);

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<CharacterRoleEnum> Role => role;

    public IReadOnlyModelItem<bool> IsGreen => isGreen;

    public void Show(CharacterRoleEnum required, bool isMet)
    {
        isActive.Set(required != CharacterRoleEnum.None);
        role.Set(required);
        isGreen.Set(isMet);
    }
}
