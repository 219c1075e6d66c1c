namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a daily or weekly task. The tables and texts use the same names.</summary>
public enum TaskTypeEnum
{
    none = 0,
    task_enter = 1,
    task_arena = 2,
    task_fight = 3,
    task_hunt = 4,
    task_afk = 5,
    task_lvlup = 6,
    task_talisman = 7,
    task_equipment = 8,
    task_fuel = 9,
    task_coins = 10,
    task_enter_count = 11,
    task_hunt_count = 12,
}
