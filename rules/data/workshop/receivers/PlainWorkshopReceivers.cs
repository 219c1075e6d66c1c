namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class CraftEquipReceiver() : FileReceiver<CraftEquipmentTable>("CraftEquipmentDesign.csv");

public sealed class CraftItemTableReceiver() : FileReceiver<CraftItemTable>("CraftItemDesign.csv");

public sealed class CraftMaterialReceiver() : FileReceiver<StuffCraftMaterial>("CraftMaterials.csv");

public sealed class BlacksmithDataTableReceiver() : FileReceiver<BlacksmithDataTable>("CraftMech.csv");
