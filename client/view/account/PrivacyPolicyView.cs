namespace Brassfold.Cinderlot.View;

/// <summary>
/// Offers links to the terms of use and the privacy policy, and asks the player to accept them. Shown before the first login, and again
/// for each new version of the policy.
/// </summary>
public sealed class PrivacyPolicyView : DefaultAnimatedView
{
    private TextLabel header = null!;
    private ButtonInfo termsButton = null!;
    private ButtonInfo policyButton = null!;
    private ButtonInfo declineButton = null!;
    private ButtonInfo acceptButton = null!;

    [SetByCode]
    private IPrivacyPolicyViewModel viewModel = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IPrivacyPolicyViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(header, "privacy_policy_label_header");
        BindButton(termsButton, "privacy_policy_label_toslink", viewModel.OpenTermsOfCondition);
        BindButton(policyButton, "privacy_policy_label_pplink", viewModel.OpenPrivacyPolicy);
        BindButton(declineButton, "privacy_policy_button_decline", viewModel.Decline);
        BindButton(acceptButton, "privacy_policy_button_accept", viewModel.Accept);
    }

    /// <summary>
    /// Shows the buttons that open the terms of use and the privacy policy, but only if their web addresses are known. The addresses arrive
    /// with the downloaded settings, after <see cref="Initialize"/>.
    /// </summary>
    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        termsButton.ObjectActive(viewModel.HasTermsOfCondition);
        policyButton.ObjectActive(viewModel.HasPrivacyPolicy);
    }
}
