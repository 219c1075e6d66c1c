using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.ViewModel;

public interface IPrivacyPolicyViewModel : IInteractableViewModel
{
    bool HasTermsOfCondition { get; }
    bool HasPrivacyPolicy { get; }

    void OpenTermsOfCondition();
    void OpenPrivacyPolicy();
    void Accept();
    void Decline();
}

/// <summary>
/// View-model of the privacy policy, which the player must accept or decline before the first login and after each new version.
/// </summary>
public sealed class PrivacyPolicyViewModel(IReadOnlyMainStateMachine places, IPrivacyPolicyModel policy)
    : StateMachineViewModel<IPrivacyPolicyState>(places), IPrivacyPolicyViewModel
{
    public IReadOnlyModelItem<bool> IsInteractive => IsActive;

    public bool HasTermsOfCondition => policy.HasTermsOfCondition;

    public bool HasPrivacyPolicy => policy.HasPrivacyPolicy;

    public void OpenTermsOfCondition() => policy.OpenTermsOfCondition();

    public void OpenPrivacyPolicy() => policy.OpenPrivacyPolicy();

    public void Accept() => policy.Accept();

    public void Decline() => policy.Decline();
}
