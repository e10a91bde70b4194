using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Ends the game, for whoever is sure.</summary>
public sealed class ExitGame : Button
{
    public ExitGame() => (Name, Key, Style, Clicked) = ("exit game", "exit_game", Theme.Quiet, ExitFromGame);

    static void ExitFromGame() => MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("exit_game"), Localization.Localize("exit_game_text"), yes =>
    {
        if (yes)
            Application.Quit();
    });
}
