/*
 * Connects the main menu's commands, validation buttons, filter and search to one view model.
 * Buttons and inputs call its methods directly, while bindings on its state enable the commands
 * and show or hide the filter and search objects.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

public sealed class MainMenuView : BaseBindableBehaviour
{
    private ButtonView loadButton = null!, saveButton = null!, releaseButton = null!, validateButton = null!;
    private ValidationInfoButtonView validationErrorsButton = null!, validationWarningsButton = null!;
    private FieldView filterInput = null!, searchInput = null!;
    private SceneObject filterObj = null!, searchObj = null!;
    private ButtonView searchButtonNext = null!, searchButtonPrew = null!;

    [Inject]
    public void Initialize(IMainMenuViewModel viewModel)
    {
        loadButton.OnClick.Add(viewModel.Load);
        saveButton.OnClick.Add(viewModel.Save);
        releaseButton.OnClick.Add(viewModel.Release);
        validateButton.OnClick.Add(viewModel.Validate);
        // Only these four commands follow IsInteractive; the filter, the search and the validation
        // buttons are not touched here.
        Bind(viewModel.IsInteractive, isInteractive =>
        {
            foreach (ButtonView command in (ButtonView[])[loadButton, saveButton, releaseButton, validateButton])
                command.Interactable = isInteractive;
        });

        validationErrorsButton.Initialize(viewModel.ErrorsButtonViewModel);
        validationWarningsButton.Initialize(viewModel.WarningsButtonViewModel);

        Bind(viewModel.IsFilterObjectActive, filterObj.SetActive);
        filterInput.OnValueChanged.Add(viewModel.OnFilterChange);

        Bind(viewModel.IsSearchObjectActive, searchObj.SetActive);
        searchButtonNext.OnClick.Add(viewModel.SearchButtonNext);
        searchButtonPrew.OnClick.Add(viewModel.SearchButtonPrew);
        searchInput.OnValueChanged.Add(viewModel.OnSearchChange);
        // A second handler on the same input, so typing both informs the view model and updates
        // the buttons.
        searchInput.OnValueChanged.Add(UpdateSearchButtons);
        // Sets the starting state: with no search text both step buttons are disabled.
        UpdateSearchButtons("");
    }

    /// <summary>
    /// Only empty text disables the buttons; a single space counts as a search.
    /// </summary>
    private void UpdateSearchButtons(string search)
    {
        searchButtonNext.Interactable = search != "";
        searchButtonPrew.Interactable = search != "";
    }
}
