using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Without popcorn nobody comes to look: a film or gems bring more of it.</summary>
public sealed class ArenaConfirmWindowView() : AdsOrHardWindowView<IArenaConfirmViewModel>(
    title: "arena_no_tokens_label",
    message: "arena_no_tokens_message",
    watch: "arena_get_tokens",
    buy: "arena_buy_tokens");
