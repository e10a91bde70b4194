namespace Ruckus.Game;

// Members travel by name in documents, preferences and calls, so a name is part of the formats and a number never changes.
static partial class GameVars
{
    public enum GameState { undefined, CreateGame, Server, JoinGame, SelectTeam, SelectHero, StartGame, Lobby, InGame, LoadingScene, AfterGame }

    public enum GameTeam { undefined, TeamA, TeamB, TeamNeutral }

    public enum LobbyAbility { rangedHealth, shield, reflectDamage, none }

    /// <summary>Keys of fixed messages.</summary>
    public enum Messages
    {
        LEAVEPAGE_MESSAGE, DISCONNECT_TITLE, DISCONNECT_MESSAGE, WELCOME_TITLE, WELCOME_MESSAGE, LEAVE_ROOM_TITLE, LEAVE_ROOM_MESSAGE,
        GOGOGO_MESSAGE, TOURNAMENT_TITLE, TOURNAMENT_MESSAGE, OOOPS, DIDNTCHOOSEHERO, DIDNTCHOOSESUPERPOWER,
    }

    public enum TypeOfActor { hero, minion, building, plant, npc, npc_MinionMini, detonator, npc_MinionGrove, undefined }

    public enum TypeOfHero
    {
        butcher, joffrey, grandma, hipster, chimney, invalidos, fisherman, thief, mimi, bo_ban, amy, cop, ninja, foodini, zedu, undefined,
    }

    /// <summary>All that can be played.</summary>
    public static readonly IReadOnlyList<TypeOfHero> AllHeroes = [.. Enum.GetValues<TypeOfHero>().Where(hero => hero != TypeOfHero.undefined)];

    /// <summary>
    /// Every kind of unit, building, power-up, lobby power and plant. Heroes
    /// have the same names as in <see cref="TypeOfHero"/>, at other numbers.
    /// </summary>
    public enum TypeOfCategory
    {
        undefined, butcher, joffrey, grandma, hipster, chimney,
        minion1, minion2, minion3, towerBase, tower0, tower1, tower2, tower3,
        powerup_airstrike, powerup_healing, powerup_invisibility, powerup_mines, powerup_slow, powerup_speed,
        lobby_healing, lobby_flash, lobby_recall, mainbase, inhibitor,
        plant_range, plant_health, plant_vulcano, plant_destroyer, plant_tank, plant_catapult_trap,
        powerup_swap, miniBoss, invalidos, fisherman, npc, thief, mimi, bo_ban, detonator, amy, cop, ninja, foodini,
        shield, reflectDamage, plant_catapult_range, npc_grove, minion_grove, zedu, mimiTower, minion_mini,
        npc_park_1, npc_park_2, npc_park_3, npc_cemetery_1, npc_cemetery_2, npc_cemetery_3, powerup_tomachawk,
    }

    /// <summary>Pings on the map.</summary>
    public enum AlertType { alert, careful, assist }

    public enum ClickState { down, up, stay }

    public enum Language { english, spanish, serbian, russian, german, french, polish, portuguese }
}
