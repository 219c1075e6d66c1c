namespace Brassfold.Common.Model.Sound;

/// <summary>The groups of sounds whose volume can be set separately.</summary>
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
