using System.Net;

namespace Ruckus.Tests;

/// <summary>Services whose answers a test makes up, on a port that nobody else has.</summary>
static class LocalListener
{
    internal static HttpListener Begin(out string address)
    {
        for (var port = 20_000 + Environment.ProcessId % 20_000; ; port++)
        {
            var server = new HttpListener(); // one that has failed can't begin again
            server.Prefixes.Add(address = $"http://127.0.0.1:{port}/");
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException)
            {
                server.Close();
            }
        }
    }
}
