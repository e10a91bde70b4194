namespace Ruckus.Services;

/// <summary>What players can ask of one part of the game. Its constructor names the rules that it needs.</summary>
interface IRequests
{
    void Add(Requests requests);
}
