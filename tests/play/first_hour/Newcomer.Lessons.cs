/*
 * Turns the current line of a tutorial into the one action that carries the lesson on.
 * NextLessonTap reads the line from the overlay and asks two tables in turn: TapThatAdvancesItself
 * for taps that need no separate step of the lesson, then ControlUnderFinger for the control that
 * is used after the teacher's NextStage. It returns the action without running it, and null when
 * no line is shown. The remaining methods carry out the taps that take more than one call.
 */
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.LootSync;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

namespace Brassfold.Cinderlot.Tests.Play;

// Stands in for the tutorials' views: each line of a lesson leaves the player one thing to tap.
internal sealed partial class Newcomer
{
    private Action? NextLessonTap()
    {
        ITutorialOverlayViewModel overlay = game.Get<ITutorialOverlayViewModel>();
        if (overlay.MessageKey.Value is not { } line) return null;

        // A line over a window that takes no input would leave the player stuck, so it counts as a
        // failure.
        Require(overlay.IsInteractive.Value, $"{line} lies over a window that has no lesson");
        diary.Did(Deed.Lesson);
        if (TapThatAdvancesItself(line) is { } tap) return tap;

        // Several tutorials may be known at once; the one that is interactive and has a raised
        // flag is taken as the owner of the line.
        ITutorialProviderViewModel? teacher = teachers.FirstOrDefault(each => each.IsInteractive.Value && PointsAtSomething(each));
        Require(teacher is not null, $"{line} points at nothing");
        // The sum of two delegates runs them from left to right, so the stage advances before the
        // control is used. If the table has no control for the line, adding null leaves NextStage
        // alone.
        return teacher!.NextStage + ControlUnderFinger(line);
    }

    private static bool PointsAtSomething(ITutorialProviderViewModel teacher) => teacher.Flags.Any(flag => flag.Value);

    /// <summary>
    /// The lines found here bypass the teacher, so NextStage must not be added to them. The two
    /// intro lines match only while the car stands on the map; in any other window they fall
    /// through to null and go the ordinary way.
    /// </summary>
    private Action? TapThatAdvancesItself(string line) => line switch
    {
        "tutorial_2_map_intro_2" or "tutorial_2_map_intro_3" when game.Window is Model.Fsm.Map.IStayOnMapState =>
            game.Get<MapTutorial2ViewModel>().HandleIntroCellClick,
        "tutorial_2_map_enemy_1" => game.Get<MapTutorial2ViewModel>().HandleEnemy1Click,
        "tutorial_2_map_enemy_3" => game.Get<MapTutorial2ViewModel>().HandleEnemy3Click,
        "tutorial_map_2_second_4" => game.Get<MapTutorial2SecondViewModel>().HandleStage4Click,
        "tutorial_expedition_2_s3" => () => game.Get<SelectHeroExpeditionTutorialProviderViewModel>().OnSelect(NextForSeat()),
        "tutorial_warehouse_s2" => OpenCan,
        _ => null,
    };

    /// <summary>On the shelves the next line would only lead back to the can.</summary>
    private void OpenCan()
    {
        Shelved("salvage_fuel_1_tutorial").OnClick();
        game.Get<WarehouseTutorialViewModel>().NextStage();
    }

    /// <summary>
    /// A method group binds its view model when the line is looked up, which is before NextStage
    /// runs. A lambda asks for it only when the tap is performed, after NextStage, so skills,
    /// targets and shelves are read as the new stage left them.
    /// </summary>
    private Action? ControlUnderFinger(string line) => line switch
    {
        "tutorial_3_combat_1_s2" => () => Skills[0].OnClickSkill(),
        "tutorial_3_combat_1_s3" => () => WeakestTarget()!.ClickOnCharacter(),
        "tutorial_encounter_s2" => () => game.Get<ILootSyncViewModel>().LootItemsContainer[0].OnClick(),
        "tutorial_bar_2_s3" => game.Get<ITavernViewModel>().ShowAvailableMercenaries,
        "tutorial_charinfo_equip_pull" => game.Get<IEquipmentSelectViewModel>().EquipFirstItem,
        "tutorial_expedition_2_s2" => () => game.Get<IExpeditionViewModel>().OpenChoosePanel(0),
        "tutorial_warehouse_s3" => Salvage,
        "tutorial_warehouse_s4" => game.Get<IWarehouseViewModel>().DoRightButtonAction,
        "tutorial_warehouse_s5" => () => Shelved("chest_pile_of_trash").OnClick(),
        "tutorial_warehouse_s6" => () => Hold(Shelved("chest_pile_of_trash")),
        "tutorial_warehouse_s7" => game.Get<IWarehouseViewModel>().OpenEquipmentTab,
        "tutorial_workshop_2_s2" => () => game.Get<IHubViewModel>().OpenTab(DrawingTypeEnum.Armor),
        "tutorial_equipmentcraft_create_2" => game.Get<IEquipmentCraftWindowViewModel>().Craft,
        "tutorial_avanpost_s1" => game.Get<IAvanpostViewModel>().ToNpc,
        "tutorial_arena_s5" => game.Get<IArenaViewModel>().ToRenamePlayerWindow,
        "tutorial_talisman_equip_s2" => () => game.Get<IHeroInfoViewModel>().TalismanCells[0].EmptyCellClicked(),
        "tutorial_talisman_equip_s3" => () => game.Get<TalismanEquipTutorialViewModel>().GetTalismanItemViewModel()?.OnClick(),
        "tutorial_talisman_equip_s4" => game.Get<IEquipmentSelectViewModel>().OpenUpgradeTalismanWindow,
        "tutorial_talisman_upgrade_s4" => game.Get<TalismanUpgradeTutorialViewModel>().TutorialUpgradeTalisman,
        _ => null,
    };

    private IInventoryItemViewModel Shelved(string key)
    {
        // Items are found by name key: "chest_pile_of_trash" looks for "chest_pile_of_trash_name".
        // Of several equal ones the first is taken.
        IInventoryItemViewModel? cell = game.Get<IWarehouseViewModel>().CurrentItems.FirstOrDefault(item => item.NameKey == $"{key}_name");
        Require(cell is not null, $"The lesson needs {key}");
        return cell!;
    }

    private void Hold(IBaseHoldHandlerViewModel cell)
    {
        cell.OnHoldBegin();
        // The stage has to move between the calls, because a hold is a matter of time. The extra
        // 0.2 seconds lift the total safely over the limit despite rounding: a required time of 1
        // second is held for about 1.2.
        for (double held = 0; held < cell.HoldTimeRequired + 0.2; held += 0.1)
        {
            game.Stage.Step(0.1);
            cell.OnHold();
        }

        cell.OnHoldEnd();
    }

    private void Salvage()
    {
        game.Get<IWarehouseItemInfoWindowViewModel>().TutorialSalvage();
        diary.Did(Deed.Recycle);
    }
}
