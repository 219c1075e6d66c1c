using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;

namespace Brassfold.Cinderlot.Tests.Play;

// Crafts items, and earns stamps with missions. If no mission is possible, the player first trains the squad in battles.
internal sealed partial class NewPlayer
{
    private bool hasCraftedRequestedItem;

    /// <summary>
    /// Crafts a quest item, such as a medkit, if the player can afford any. Prefers an item that the quest log mentions.
    /// </summary>
    private void CraftSmallItem() => Visit<IWorkshopBuildingViewModel>(() =>
    {
        OpenDrawings(DrawingTypeEnum.Special);
        string tasks = string.Concat(QuestLog);
        (string Name, bool IsRequested)[] recipes =
        [
            .. from recipe in Game.Get<IDrawingsViewModel>().Receipts
               let isRequested = tasks.Contains(Read(recipe.Product.NameKey), StringComparison.OrdinalIgnoreCase)
               orderby isRequested descending
               select (recipe.Product.NameKey, isRequested),
        ];
        foreach ((string name, bool isRequested) in recipes)
        {
            Press(name);
            bool hasMade = Game.Window is IDrawingsState; // in this case, a tutorial has already clicked the craft button
            if (hasMade || CanPay(Game.Get<IItemCraftWindowViewModel>().Price, "a craft"))
            {
                if (!hasMade) Press("workshop_itemcraft_craft_x1");
                Diary.RecordAction(PlayerAction.Craft);
                hasCraftedRequestedItem |= isRequested;
                return;
            }

            BackTo<IDrawingsState>();
        }
    });

    private void EarnStamp()
    {
        if (!TryJobs()) Hunt();
    }
}
