namespace Brassfold.Common.Model.Sound;

/// <summary>The volume groups of the settings.</summary>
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
