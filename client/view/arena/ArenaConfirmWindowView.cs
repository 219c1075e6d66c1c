using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Offers the player popcorn, the energy for arena fights, in exchange for a video or gems.</summary>
public sealed class ArenaConfirmWindowView() : AdsOrHardWindowView<IArenaConfirmViewModel>(
    title: "arena_no_tokens_label",
    message: "arena_no_tokens_message",
    watch: "arena_get_tokens",
    buy: "arena_buy_tokens")
{
    protected override object[] GetMessageArguments(IArenaConfirmViewModel viewModel) =>
        [viewModel.AdsRefilAmount, viewModel.HardRefillAmount];
}
