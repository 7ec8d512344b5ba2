Console.Error.WriteLine("Bench");
