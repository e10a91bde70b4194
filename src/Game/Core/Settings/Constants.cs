namespace Ruckus.Game;

public static class Constants
{
    public const int GLIDERS_TOTAL_COUNT = 9, RETRY_DELAY_TIMER = 3, RETRY_ATTEMPTS_TIMES = 1;

    /// <summary>Names in the passives document.</summary>
    public static class Passives
    {
        public const string LIFE_STEAL = "LifeSteal", SLOW_PASSIVE = "SlowPassive", SLOW_ACTIVE = "SlowActive",
            STUN_PASSIVE = "StunPassive", STUN_ACTIVE = "StunActive";
        public const string SILENCE_PASSIVE = "SilencePassive", SILENCE_ACTIVE = "SilenceActive", SPEED_BONUS = "Speed",
            CURSE = "Curse", EXCITE = "Excite", HEAL = "Heal";
        public const string SACRAFICE = "Sacrafice", SHROUD = "Shroud", INVISIBILITY = "Invisibility", COOLDOWN_RESTART = "CooldownReset";
    }
}
