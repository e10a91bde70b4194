using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>In a match of one's own a bot plays on while the player rests, if <see cref="GameVars.wAutobot"/> says after how many seconds.</summary>
public sealed partial class GameManager
{
    Routine? autobotRoutine;

    static bool MayRest => GameVars.wAutobot > 1 && NetworkUtils.IsDebug;

    /// <summary>After the setting has changed.</summary>
    public void Autobot()
    {
        if (!MayRest)
        {
            stopAutoBot();
            return;
        }
        Log.Info("Autobot ON");
        autobotRoutine?.Stop();
        autobotRoutine = Run(startAutoBot());
    }

    IEnumerator<Wait> startAutoBot()
    {
        yield return Wait.Seconds(GameVars.wAutobot);
        if (playerHeroInfo.OrNull() is { isBot: false } hero && SeatOf(hero) is { } player)
            AISession.ActivateBot(enable: true, hero, player);
    }

    /// <summary>The player is there: the hero is his again, and he may rest anew.</summary>
    void stopAutoBot()
    {
        autobotRoutine?.Stop();
        if (NetworkUtils.IsDebug && playerHeroInfo.OrNull() is { isBot: true } hero && SeatOf(hero) is { } player)
            AISession.DeactivateBot(hero, player);
        if (MayRest)
            autobotRoutine = Run(startAutoBot());
    }

    static PlayerInfo? SeatOf(HeroInfo hero) => GameVars.playersList.Find(player => player.playerID == hero.playerID);

    /// <summary>Whatever is pressed, over the interface or not, says that somebody is there.</summary>
    void NoticePlayer()
    {
        if (!Input.IsAnythingDown || GameVars.spectateMode)
            return;
        stopAutoBot();
        heroMovementDetection.OrNull()?.ResetAFK();
    }
}
