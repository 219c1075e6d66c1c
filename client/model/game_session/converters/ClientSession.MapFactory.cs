/*
 * Translates map messages into the models for locations, chips and drawing, and paths back into a
 * message. ToCell is the common step for positions and sizes, and it accepts a missing cell. The
 * two GetChip overloads are chosen by the message type and share key, position, visibility and
 * spawner.
 */
using System.Numerics;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts messages about maps to the client's models.</summary>
    public static class MapFactory
    {
        /// <summary>
        /// A missing cell becomes the default Int2 and not an error, so a caller cannot tell it
        /// from a cell that really has that value.
        /// </summary>
        public static Int2 ToCell(Msg.Int2Response? cell) => cell is null ? default : new(cell.X, cell.Y);

        public static Msg.PathData ToMessage(IEnumerable<Int2> path) => new(path.Select(cell => new Msg.Int2Response(cell.x, cell.y)));

        /// <summary>
        /// Whether the location is new is decided by the caller, not taken from the location
        /// message.
        /// </summary>
        public static Location GetLocation(Msg.LocationResponse location, bool isNew) =>
            new(location.Key, location.TravelCost, location.MovementCost, location.Factions, isNew);

        public static MonsterChipData GetChip(Msg.MonsterChipResponse chip) =>
            new(chip.Key, ToCell(chip.Position), chip.IsHidden, chip.SpawnerID, (ThreatLevelEnum)chip.ThreatLevelEnum);

        public static QuestChipData GetChip(Msg.QuestChipResponse chip) =>
            new(chip.Key, ToCell(chip.Position), chip.IsHidden, chip.Impassible, chip.SpawnerID, chip.Behaviour);

        /// <summary>
        /// The key is passed in separately from the settings. Without camera margins the vector is
        /// zero on all four sides. PatencyMap and PatencyMapDimentionLength belong together,
        /// because Increase takes both.
        /// </summary>
        public static DrawMapParams GetDrawParams(string key, Msg.LocationSettingsResponse settings) => new(
            key,
            chunksCount: ToCell(settings.ChunksCount),
            cellsCount: ToCell(settings.CellsCount),
            recallChipPosition: ToCell(settings.RecallChipPosition),
            offsetToStartCells: ToCell(settings.OffsetToStartCells),
            chunkSize: ToCell(settings.ChunkSize),
            offsetForCamera: settings.OffsetForCamera is { } margins ? new Vector4(margins.X, margins.Y, margins.Z, margins.W) : default,
            patencyMap: settings.PatencyMap.Increase(settings.PatencyMapDimentionLength));
    }
}
