namespace Brassfold.Common.Model.Sound;

/// <summary>The groups of sounds. Only the volumes of <see cref="Sfx"/> and <see cref="Music"/> have an effect.</summary>
public enum SoundTagEnum
{
    Sfx,
    Music,
    Combat,
    Expedition,
    Downtown,
    Ambient,
    Car,
    ButtonClick,
    BuildingOpen,
    CharacterSfx,
    CombatVfx,
}
