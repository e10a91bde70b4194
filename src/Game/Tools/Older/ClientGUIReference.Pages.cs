using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

// What is shown when.
sealed partial class ClientGUIReference
{
    static void Show(bool isShown, params Element[] pages) => Array.ForEach(pages, page => page.SetActive(isShown));

    public void showHackMode()
    {
        GameVars.customServer = !GameVars.customServer;
        customServerCB.SetQuietly(GameVars.customServer);
        Show(GameVars.customServer, panelCustom, buttonMatchMe);
    }

    public void showFirstPanel()
    {
        Show(false, joinGamePanel, panelLoading, panelNumberOfPlayers, panelSelectHero, panelStartGame, panelOptions, waitPanel, panelCreateGame);
        Show(GameVars.customServer, buttonMatchMe, panelCustom);
        Show(true, panelPlayerMain);
        listOfPlayers.Text = headLabel.Text = "";
    }

    public void displayInputName() => Show(true, popUpInputName);

    public void setUserName()
    {
        if (inputName.Text.Length < shortestName)
        {
            Show(true, minimumLabel);
            return;
        }
        GameVars.heroName = inputName.Text;
        Show(false, popUpInputName);
        showPlayGamePanel();
    }

    /// <summary>Who plays alone needs no others, and goes on to the heroes.</summary>
    public void showPlayGamePanel()
    {
        hideMainPanel();
        Show(true, GameVars.DEBUG ? panelSelectHero : panelStartGame);
    }

    public void showCreateGamePanel()
    {
        hideStartGamePanel();
        Show(true, panelCreateGame);
    }

    public void showSetNumberOfPlayerForGamePanel()
    {
        inputNumberOfPlayers.SetQuietly("1");
        Show(true, panelNumberOfPlayers);
    }

    public (bool ok, int number) getNumberOfPlayers() =>
        (int.TryParse(inputNumberOfPlayers.Text, CultureInfo.InvariantCulture, out var number), number);

    void Create()
    {
        if (getNumberOfPlayers() is not (true, var total and > 0))
        {
            showSetNumberOfPlayerForGamePanel();
            return;
        }
        setGameNameLabel(GameVars.heroName);
        resetPlayerList();
        addToPlayerList(GameVars.heroName);
        setPlayerWaitingMessage(1, total);
        showWaitPanel(true);
    }

    public void showJoinGamePanel()
    {
        messageSteps.Text = "";
        Show(false, panelStartGame, panelNumberOfPlayers, waitPanel);
        Show(true, joinGamePanel);
    }

    public void hideJoinGamePanel()
    {
        Show(false, joinGamePanel);
        Show(true, waitPanel);
    }

    public void showWaitPanel(bool b)
    {
        Show(false, panelStartGame, panelCreateGame, panelNumberOfPlayers);
        Show(b, waitPanel);
    }

    void Leave()
    {
        hideWaitPanel();
        showFirstPanel();
    }

    public void hideWaitPanel() => Show(false, waitPanel);
    public void setPlayerWaitingMessage(int current, int total) => waitingPlayer.Text = $"Connected players {current} of {total}";
    public void resetPlayerList() => listOfPlayers.Text = "List Of Players: \n\n";
    public void addToPlayerList(string text) => listOfPlayers.Text += $"{text}\n";
    public void setGameNameLabel(string text) => headLabel.Text = text;

    public void showSelectHeroPanel()
    {
        messageSteps.Text = "Select Hero and Weapon";
        Show(false, panelStartGame, panelNumberOfPlayers, waitPanel, panelCreateGame);
        Show(true, panelSelectHero);
        showLockInButton(true);
    }

    public void showLockInButton(bool b) => Show(b, buttonLockIn);

    public void showHeroBigPicture(Element newHeroPicture)
    {
        currentBigPics?.SetActive(false);
        currentBigPics = newHeroPicture;
        newHeroPicture.SetActive(true);
    }

    public void hideMainPanel() => Show(false, panelPlayerMain);
    public void hideStartGamePanel() => Show(false, panelStartGame);

    public void showOptionsPanel()
    {
        hideMainPanel();
        Show(true, panelOptions);
    }

    public void showLoadingPanel()
    {
        Show(false, listOfPlayers, panelSelectHero);
        Show(true, panelLoading);
    }

    /// <summary>The own team with its heroes. What one of them has taken, nobody else can.</summary>
    public void updatePlayersList(PlayerInfo[] playersList)
    {
        var team = Array.FindAll(playersList, player => player.gameTeam == GameVars.gameTeam);
        foreach (var (at, player) in team.Take(places).Index())
        {
            var isKnown = player.heroType != GameVars.TypeOfHero.undefined;
            spriteUsers[at].Sprite = isKnown ? Pictures.Hero(player.heroType) : Icons.Person;
            spriteUsers[at].Height = isKnown ? tall : tallUnknown;
            Show(true, spriteUsers[at]);
            (nameUsers[at].Text, stateUsers[at].Text) = (player.heroName, $"{player.heroType}");
        }
        if (playersList.Length > 0)
            foreach (var button in buttonHeroSelect)
                button.IsUsable = !Array.Exists(team, player => $"{player.heroType}" == button.Name);
    }

    void HearKeys()
    {
        if (Input.WentUp(Key.H) && (Input.IsDown(Key.LeftControl) || Input.IsDown(Key.RightControl)))
            showHackMode();
    }
}
