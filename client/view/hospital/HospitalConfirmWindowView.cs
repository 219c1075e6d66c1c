using Brassfold.Cinderlot.ViewModel.Hospital;

namespace Brassfold.Cinderlot.View.Hospital;

/// <summary>Offers to heal the selected hero in exchange for a video or gems.</summary>
public sealed class HospitalConfirmWindowView() : AdsOrHardWindowView<IHospitalConfirmViewModel>(
    title: "hospital_heal_any_confirmation_label",
    message: "hospital_heal_any_confirmation_message",
    watch: "hospital_heal_merc",
    buy: "hospital_heal_merc");
