using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The result of a lost battle. It shows up to three surviving enemies.</summary>
public sealed class DefeatView : ResultView
{
    private StaticCharacterView[] winners = [];

    protected override string Fanfare => AllSounds.Play.MusicDefeat;

    [Inject]
    public void Initialize(IDefeatViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindToChangeCollection(viewModel.Winners, keys =>
        {
            for (int i = 0; i < winners.Length; i++) winners[i].Show(keys.ElementAtOrDefault(i));
        });
    }
}
